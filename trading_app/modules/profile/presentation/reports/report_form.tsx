import type { PropsWithChildren, ReactNode } from 'react';
import { useMessages } from '~/core/generated/l10n';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { FormSection } from '~/trading_app/core/widgets/form_section';
import { CardSlider } from '~/trading_app/modules/home/presentation/home/widgets/card_slider';
import styles from './report_form.module.css';

interface ReportFormProps {
  accounts: readonly AccountModel[];
  account: AccountModel | null;
  onAccountChanged: (account: AccountModel) => void;
  buttons: ReactNode;
  /** Blocks the choices while a report is asked for. */
  isBusy: boolean;
}

/** The page on which a report is asked for, beginning with its account. */
export function ReportForm({
  accounts,
  account,
  onAccountChanged,
  buttons,
  isBusy,
  children,
}: PropsWithChildren<ReportFormProps>) {
  const messages = useMessages();
  return (
    <AppScaffold appBar={<DefaultAppBar title={messages.reports} />} bottomButton={buttons}>
      <div className={styles.reports} inert={isBusy}>
        <FormSection title={messages.account}>
          <div data-wide>
            {accounts.length > 0 && (
              <CardSlider
                accounts={accounts}
                initialAccount={account}
                isShort
                onIndexChanged={(index) => accounts[index] && onAccountChanged(accounts[index])}
              />
            )}
          </div>
        </FormSection>
        {children}
      </div>
    </AppScaffold>
  );
}
