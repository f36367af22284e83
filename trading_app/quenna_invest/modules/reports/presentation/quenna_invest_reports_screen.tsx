import { useMessages } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { type Choice, ChoiceCard } from '~/core/src/common/presentation/buttons/choice_card';
import { chooseRange } from '~/core/src/common/presentation/calendar/calendar_bottom_sheet';
import { MultiLinkedText } from '~/core/src/common/presentation/layout/multi_linked_text';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { showInfoSheet } from '~/core/src/common/presentation/sheets/info_sheet';
import { XDateTimeRange } from '~/core/src/extensions/date_time_range_extension';
import { XString } from '~/core/src/extensions/string_extension';
import { openOutside } from '~/platform/open_outside';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { FormSection } from '~/trading_app/core/widgets/form_section';
import { LoadingPage } from '~/trading_app/core/widgets/status_views';
import { ReportForm } from '~/trading_app/modules/profile/presentation/reports/report_form';
import { ResultRoute } from '~/trading_app/navigation/routes';
import { AccountStatementPeriod } from '~/trading_app/quenna_invest/modules/reports/domain/account_statement_period';
import styles from './quenna_invest_reports_screen.module.css';
import { ReportsCubit } from './reports_cubit';

async function pickRange(cubit: ReportsCubit): Promise<void> {
  const range = await chooseRange({ maxDate: AccountStatementPeriod.maxDate });
  if (range !== undefined) cubit.changePeriod({ period: 'custom', range });
}

/** Orders the statement of an account for a period. */
export function QuennaInvestReportsScreen() {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useHolder(() => new ReportsCubit());
  const { accounts, selectedAccount, reportPeriod, isLoading, isLoadingButton } = useStateOf(cubit);

  function tellOfSuccess(email: string) {
    const result = ResultRoute({
      status: 'success',
      title: messages.successfully,
      subtitle: messages.accountStatementSentToEmail(email),
      defaultButtonTitle: messages.back,
      onDefaultButtonPressed: (page) => void page.pop(),
    });
    void router.push(result);
  }
  useReaction(cubit, ({ successEmail }) => successEmail, tellOfSuccess);
  function explainMissingEmail() {
    const link = messages.accountStatementEmailRequiredLink;
    const way = `${messages.accountStatementEmailRequiredLinkPrefix}[${link}](https://${link})`;
    const text = `${messages.accountStatementEmailRequiredMessage}\n\n${way}`;
    void showInfoSheet({
      title: messages.accountStatementEmailRequiredTitle,
      body: <MultiLinkedText text={text} onLinkTap={(address) => void openOutside(address)} />,
    });
  }
  useReaction(cubit, ({ emailMissing }) => emailMissing, explainMissingEmail);
  useReaction(cubit, ({ error }) => error, showOverlayError);

  if (isLoading) return <LoadingPage title={messages.reports} />;
  const days = AccountStatementPeriod.resolve(reportPeriod);
  const choice = (period: typeof reportPeriod.period, title: string, onPressed: Choice['onPressed']): Choice => ({
    title,
    caption: days !== null && XDateTimeRange.label(days),
    isSelected: period === reportPeriod.period,
    onPressed,
  });
  const upToNow = (period: typeof reportPeriod.period, title: string) =>
    choice(period, title, () => cubit.changePeriod({ period }));
  const periods = [
    upToNow('week', messages.week),
    upToNow('month', messages.month),
    upToNow('quarter', messages.quarter),
    upToNow('year', XString.capitalize(messages.year)),
    choice('custom', messages.custom, () => void pickRange(cubit)),
  ];
  const order = selectedAccount?.account ? () => void cubit.download() : undefined;
  return (
    <ReportForm
      accounts={accounts}
      account={selectedAccount}
      onAccountChanged={(account) => cubit.changeAccount(account)}
      buttons={<AppButton text={messages.downloadReport} isLoading={isLoadingButton} onPressed={order} />}
      isBusy={isLoadingButton}
    >
      <FormSection title={messages.reportType}>
        <AppLineButton
          title={messages.brokerageAccount}
          subtitles={<span className={styles.subtitle}>{messages.accountActivityReport}</span>}
          borderRadius={12}
        />
      </FormSection>
      <FormSection title={messages.period}>
        <ChoiceCard choices={periods} />
      </FormSection>
    </ReportForm>
  );
}
