import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import type { AgreementModel } from '~/core/src/common/data/models/agreement/agreement_model';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { RefreshIndicator } from '~/core/src/common/presentation/layout/refresh_indicator';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { haptics } from '~/platform/haptics';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { ListMessage } from '~/trading_app/core/common/list_message';
import { CreateAccountMixin } from '~/trading_app/modules/create_account/presentation/create_account_mixin';
import { AgreementBloc } from './agreement_bloc';
import styles from './agreement_screen.module.css';

/** The client's agreements with the broker, and a button for one more. */
export function AgreementScreen() {
  const messages = useMessages();
  const bloc = useHolder(() => new AgreementBloc());
  const { agreements, message } = useStateOf(bloc);

  function refresh() {
    haptics.light();
    return bloc.get();
  }
  return (
    <AppScaffold appBar={<DefaultAppBar title={messages.agreements} />} isDocked={false}>
      <RefreshIndicator onRefresh={refresh}>
        <div className={styles.list}>
          <AppLineButton.leadedAndArrowed
            leading={<Picture path="assets/icons/account_balance_wallet.svg" width="100%" height="100%" />}
            title={messages.createNewPortfolio}
            onPressed={() => void CreateAccountMixin.openAdditionalAccount()}
          />
          {agreements.map((agreement) => (
            <AgreementRow key={`${agreement.agreementId}`} {...agreement} />
          ))}
          {agreements.length === 0 && message !== null && (
            <ListMessage text={message} onRefresh={() => void bloc.get()} />
          )}
        </div>
      </RefreshIndicator>
    </AppScaffold>
  );
}

function AgreementRow({ agreement, openDate }: AgreementModel) {
  return (
    <AppLineButton
      title={`№${agreement ?? ''}`}
      subtitles={
        openDate && <span className={styles.date}>{XDateTime.formatDate(openDate.toLocalDay(), 'dd MMMM yyyy')}</span>
      }
    />
  );
}
