import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import type { RouteKind } from '~/platform/router/route';
import { useRouter } from '~/platform/router/router_view';
import { ConfirmationScreen } from '~/trading_app/modules/common/presentation/confirmation/confirmation_screen';
import {
  InvestProfilePreviewRoute,
  NavBarRoute,
  ResultRoute,
  StrategyConnectRoute,
  StrategyDetailRoute,
  StrategySelectAccountRoute,
  SymbolRoute,
  TestingRoute,
  VelkorHomeRoute,
} from '~/trading_app/navigation/routes';
import { operationConfirmation } from './operation_confirmation';
import type { SignArgs, SignOtpType } from './sign_args';

/** The pages that flows return to. The others end at the tabs. */
const origins: Readonly<Partial<Record<SignOtpType, Pick<RouteKind, 'page'>>>> = {
  strategyConnection: StrategyConnectRoute,
  strategyConnected: StrategyConnectRoute,
  strategyDisconnect: StrategyDetailRoute,
  warrantyDisconnect: StrategySelectAccountRoute,
  testing: TestingRoute,
  investProfile: InvestProfilePreviewRoute,
  investProfileFromStrategy: InvestProfilePreviewRoute,
  symbol: SymbolRoute,
};

/** These flows tell of the success themselves. */
const telling: readonly (SignOtpType | undefined)[] = [
  'strategyConnection',
  'strategyConnected',
  'strategyDisconnect',
  'investProfile',
  'investProfileFromStrategy',
];

/** Takes the SMS code that signs an operation, and leads back to the flow that asked for it. */
export function SignOtpScreen({ args }: { args: SignArgs }) {
  const { successfully, backToMain } = useMessages();
  const router = useRouter();
  const [confirmation] = useState(() => operationConfirmation(args));

  function goBack() {
    const { type, onSuccess } = args;
    if (type !== 'symbol') onSuccess?.();
    const origin = type && origins[type];
    if (origin) void router.popUntil((name) => name === origin.page.name);
    else void router.navigate(type === 'strategyTesting' ? NavBarRoute() : NavBarRoute.with([VelkorHomeRoute()]));
  }

  function finish() {
    if (telling.includes(args.type)) {
      goBack();
      return;
    }
    const result = ResultRoute({
      canPop: false,
      status: 'success',
      title: successfully,
      subtitle: args.subtitle,
      defaultButtonTitle: backToMain,
      onDefaultButtonPressed: goBack,
    });
    void router.push(result);
  }

  return <ConfirmationScreen codeLength={5} confirmation={confirmation} onConfirmed={finish} />;
}
