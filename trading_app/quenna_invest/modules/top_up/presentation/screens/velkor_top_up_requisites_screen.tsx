import { useEffect, useRef } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { AppTabs } from '~/core/src/common/presentation/layout/app_tabs';
import { showCustomDialog } from '~/core/src/common/presentation/sheets/custom_dialog';
import { XString } from '~/core/src/extensions/string_extension';
import { useProvided, useStateOf } from '~/platform/use_holder';
import { ListLoader, ListMessage } from '~/trading_app/core/common/list_message';
import { RequisiteItem } from '~/trading_app/core/widgets/requisite_item';
import type { VelkorRequisites } from '~/trading_app/quenna_invest/modules/top_up/data/velkor_requisites/velkor_requisites';
import { VelkorTopUpCubit } from '~/trading_app/quenna_invest/modules/top_up/presentation/cubit/velkor_top_up_cubit';
import styles from './velkor_top_up_requisites_screen.module.css';

/** The broker's bank accounts, and the comment by which a transfer finds the client's account. */
export function VelkorTopUpRequisitesScreen() {
  const { requisites: title } = useMessages();
  const cubit = useProvided(VelkorTopUpCubit);
  const { requisites, client, hasClientFailed, error, paymentComment } = useStateOf(cubit);
  const isWarned = useRef(false);
  useEffect(() => {
    if (isWarned.current) return;
    isWarned.current = true;
    void showCustomDialog((close) => <CommentWarning onRead={close} />);
  }, []);
  // While the client loads, their name is missing in the comment, which they might already copy.
  const tabs =
    (client || hasClientFailed) &&
    requisites?.map((details) => ({
      label: details.currencyId ?? '',
      content: <BankDetails details={details} comment={paymentComment} />,
    }));
  const missing = error ? <ListMessage text={error} onRefresh={() => cubit.getDetails()} /> : <ListLoader />;
  return (
    <AppScaffold appBar={<DefaultAppBar title={title} />} isDocked={false}>
      {tabs ? <AppTabs tabs={tabs} isScrollable /> : missing}
    </AppScaffold>
  );
}

interface BankDetailsProps {
  details: VelkorRequisites;
  comment: string;
}

function BankDetails({ details: { correspondentBank, recipientBank }, comment }: BankDetailsProps) {
  const messages = useMessages();
  return (
    <div className={styles.details}>
      <RequisiteItem label={messages.comment} value={comment} isHighlighted />
      {correspondentBank && (
        <>
          <h2 className={styles.heading}>{XString.capitalize(messages.correspondentBank)}</h2>
          <RequisiteItem label={messages.correspondentBank} value={correspondentBank.name} />
          <RequisiteItem label={messages.correspondentBankAddress} value={correspondentBank.address} />
          <RequisiteItem label={messages.correspondentBankTin} value={correspondentBank.tin} />
          <RequisiteItem label={messages.correspondentBankBic} value={correspondentBank.bic} />
          <RequisiteItem label={messages.correspondentBankAccount} value={correspondentBank.account} />
          <hr className={styles.divider} />
        </>
      )}
      <h2 className={styles.heading}>{messages.recipientBank}</h2>
      <RequisiteItem label={messages.recipientBank} value={recipientBank?.name ?? null} />
      <RequisiteItem label={messages.recipientBankAddress} value={recipientBank?.address ?? null} />
      <RequisiteItem label={messages.swift} value={recipientBank?.swift ?? null} />
      <RequisiteItem label={messages.recipient} value={recipientBank?.recipient ?? null} />
      <RequisiteItem label={messages.recipientAccount} value={recipientBank?.recipientAccount ?? null} />
      <RequisiteItem label={messages.recipientAddress} value={recipientBank?.recipientAddress ?? null} />
    </div>
  );
}

function CommentWarning({ onRead }: { onRead: () => void }) {
  const messages = useMessages();
  return (
    <div className={styles.warning}>
      <h2>{messages.requisitesCommentWarningTitle}</h2>
      <p>{messages.requisitesCommentWarningMessage}</p>
      <AppButton text={messages.requisitesCommentWarningAction} onPressed={onRead} />
    </div>
  );
}
