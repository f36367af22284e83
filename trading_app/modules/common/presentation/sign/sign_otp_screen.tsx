import { useState } from 'react';
import { Subject } from 'rxjs';
import { useMessages } from '~/core/generated/l10n';
import { closeKeyboard } from '~/core/src/common/presentation/fields/text_editing';
import type { RouteKind } from '~/platform/router/route';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { OtpWidget } from '~/trading_app/modules/authorization/presentation/otp/otp_widget';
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
import type { SignArgs, SignOtpType } from './sign_args';
import { SignOtpBloc } from './sign_otp_bloc';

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
  const bloc = useHolder(() => new SignOtpBloc(args));
  const [errors] = useState(() => new Subject<void>());
  /** Stays until the client corrects the code. */
  const [errorText, setErrorText] = useState('');
  const { status, isLoading } = useStateOf(bloc);

  function goBack() {
    const { type, onSuccess } = args;
    if (type !== 'symbol') onSuccess?.();
    const origin = type && origins[type];
    if (origin) void router.popUntil((name) => name === origin.page.name);
    else void router.navigate(type === 'strategyTesting' ? NavBarRoute() : NavBarRoute.with([VelkorHomeRoute()]));
  }

  function finish() {
    closeKeyboard();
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

  useReaction(bloc, ({ status }) => status === 'success', finish);
  useReaction(
    bloc,
    ({ error }) => error,
    (error) => {
      errors.next();
      setErrorText(error);
    },
  );

  if (status === 'success') return null;
  return (
    <OtpWidget
      codeLength={5}
      isLoading={isLoading}
      onChanged={() => setErrorText('')}
      onCompleted={(code) => void bloc.verify(code)}
      onResend={() => void bloc.sendOtp()}
      errorText={errorText}
      errorController={errors}
    />
  );
}
