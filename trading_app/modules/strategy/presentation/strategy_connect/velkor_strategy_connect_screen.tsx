import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { AppRadioButton } from '~/core/src/common/presentation/buttons/app_radio_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { RefreshIndicator } from '~/core/src/common/presentation/layout/refresh_indicator';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { askQuestion } from '~/core/src/common/presentation/sheets/question_dialog';
import { ReadFirst } from '~/platform/router/read_first';
import { useAwaited, useRouter } from '~/platform/router/router_view';
import { useProvided, useReaction, useStateOf } from '~/platform/use_holder';
import {
  VelkorStrategyConnectRoute,
  VelkorStrategyDocsSignRoute,
  VelkorStrategyOtpRoute,
} from '~/trading_app/navigation/routes';
import { connectMarginTrading } from './connect_margin_trading';
import { connectionResult } from './connection_result';
import { StrategyConnectCubit } from './strategy_connect_cubit';
import styles from './velkor_strategy_connect_screen.module.css';

/** Chooses how an account is to follow a strategy, and has it do so. */
export function VelkorStrategyConnectScreen() {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useProvided(StrategyConnectCubit);
  const { type, isLoading } = useStateOf(cubit);
  useAwaited(isLoading);

  async function connect() {
    const signing = await cubit.connect();
    if (signing === 'marginNeeded') {
      await offerMarginTrading();
    } else if (signing === 'signed') {
      await cubit.start();
    } else if (signing !== undefined) {
      const { readyPortfolioConnection: title, signDocumentToEnableService: description } = messages;
      const onConfirmed = () => {
        void cubit.start();
        void router.popUntil((page) => page === VelkorStrategyConnectRoute.page.name);
      };
      const codeRoute = VelkorStrategyOtpRoute;
      void router.push(VelkorStrategyDocsSignRoute({ signing, title, description, codeRoute, onConfirmed }));
    }
  }

  async function offerMarginTrading() {
    const answer = await askQuestion({
      text: messages.connectMarginalTradingServiceToUsePortfolioLeverage,
      answers: { connect: messages.toContinue, cancel: messages.cancelProcess },
    });
    if (answer === 'connect' && (await connectMarginTrading(router, cubit.account))) await connect();
  }

  useReaction(cubit, ({ error }) => error, showOverlayError);
  useReaction(
    cubit,
    ({ outcome }) => outcome,
    (outcome) => void router.push(connectionResult(outcome, cubit)),
  );

  return (
    <AppScaffold
      appBar={<DefaultAppBar title={messages.readyPortfolioConnection} />}
      bottomButton={
        <ReadFirst>
          <AppButton
            text={messages.next}
            isLoading={isLoading}
            onPressed={type === 'none' ? undefined : () => void connect()}
          />
        </ReadFirst>
      }
    >
      <RefreshIndicator onRefresh={() => cubit.refreshConnectionType()}>
        <div className={styles.page} inert={isLoading}>
          <h2 className={styles.heading}>{messages.connectionFormat}</h2>
          <p className={styles.explanation}>{messages.selectAdvisoryOption}</p>
          <AppLineButton
            leading={<AppRadioButton isSelected={type === 'autoFollow'} />}
            title={messages.readyPortfolio}
            subtitles={<span className={styles.caption}>{messages.autoTradingExecution}</span>}
            isSelected={type === 'autoFollow'}
            borderRadius={12}
            onPressed={() => cubit.changeType('autoFollow')}
          />
        </div>
      </RefreshIndicator>
    </AppScaffold>
  );
}
