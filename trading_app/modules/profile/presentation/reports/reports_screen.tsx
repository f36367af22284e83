import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { ChoiceCard } from '~/core/src/common/presentation/buttons/choice_card';
import { showOverlayError, showOverlaySuccess } from '~/core/src/common/presentation/overlays/notices';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { FormSection } from '~/trading_app/core/widgets/form_section';
import { usePeriodChoices } from './period_choices';
import { ReportForm } from './report_form';
import { ReportsBloc, type ReportType } from './reports_bloc';

/** Reports of both brokers, for an account and a period. */
export function ReportsScreen() {
  const messages = useMessages();
  const bloc = useHolder(() => new ReportsBloc());
  const { accounts, account, type, isEnabled, isLoading, isLoadingEmail } = useStateOf(bloc);
  const periods = usePeriodChoices(bloc);
  useReaction(
    bloc,
    ({ status }) => status === 'success',
    () => showOverlaySuccess(messages.reportSentToYourEmail),
  );
  useReaction(bloc, ({ error }) => error, showOverlayError);

  const kind = (value: ReportType, title: string, subtitle?: string) => ({
    title,
    ...(subtitle && { subtitle }),
    isSelected: value === type,
    onPressed: () => bloc.changeType(value),
  });
  const kinds = [
    kind('iir', messages.iRRReport, messages.preparingIRRReport),
    kind('transaction', messages.iirTransactionsReport, messages.iirBasedTransactionsReport),
    kind('brokerMonth', messages.monthlyBrokerReport, messages.accountActivityReport),
    kind('brokerDay', messages.dailyBrokerReport, messages.accountActivityReport),
    kind('tax', messages.taxReports),
  ];

  const canBeSent = type === 'iir' || type === 'transaction';
  const download = () => void (type === 'tax' ? bloc.downloadTaxReport() : bloc.load());
  const send = () => void bloc.load({ sendToEmail: true });
  const buttons = (
    <>
      <AppButton text={messages.downloadReport} isLoading={isLoading} onPressed={isEnabled ? download : undefined} />
      {canBeSent && (
        <AppButton text={messages.sendToEmail} look="ghostAccent" isLoading={isLoadingEmail} onPressed={send} />
      )}
    </>
  );
  return (
    <ReportForm
      accounts={accounts}
      account={account}
      onAccountChanged={(chosen) => bloc.changeAccount(chosen)}
      buttons={buttons}
      isBusy={isLoading || isLoadingEmail}
    >
      <FormSection title={messages.reportType}>
        <ChoiceCard choices={kinds} />
      </FormSection>
      <FormSection title={messages.period}>
        <ChoiceCard choices={periods} />
      </FormSection>
    </ReportForm>
  );
}
