import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import type { AdviceModel } from '~/core/src/common/data/models/advice/advice_model';
import { XAdviceStatusEnum } from '~/core/src/common/data/models/advice/advice_status';
import type { AuthorModel } from '~/core/src/common/data/models/comment/author_model';
import { XOrderType } from '~/core/src/common/data/models/order/order_type';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { RowTile } from '~/core/src/common/presentation/layout/row_tile';
import { showCustomBottomSheet } from '~/core/src/common/presentation/sheets/custom_bottom_sheet';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import { XNum } from '~/core/src/extensions/num_extension';
import { sl } from '~/platform/locator';
import { isUnknown } from '~/platform/record';
import { ReadFirst } from '~/platform/router/read_first';
import { settings } from '~/platform/settings';
import { useStateOf } from '~/platform/use_holder';
import { openFileUrl } from '~/trading_app/core/common/file_downloader';
import styles from './advice_details_bottom_sheet.module.css';
import { AdvicesCubit } from './advices_cubit';
import { useAdvicePrice } from './use_advice_price';

const RISK_DECLARATION = '/wp-content/uploads/2025/06/ARM_Broker-rules-19.06.2025-signed.pdf';

/** Shows an advice as it is now, and takes the client's answer while it waits for one. */
export async function showAdvice(advice: AdviceModel): Promise<void> {
  const { adviceId } = advice;
  const answer = await showCustomBottomSheet<'accept' | 'decline'>((close) => (
    <AdviceDetailsBottomSheet opened={advice} onAnswered={close} />
  ));
  if (answer !== undefined && adviceId !== null) await sl(AdvicesCubit)[answer](adviceId);
}

interface AdviceDetailsBottomSheetProps {
  opened: AdviceModel;
  onAnswered: (answer: 'accept' | 'decline') => void;
}

function AdviceDetailsBottomSheet({ opened, onAnswered }: AdviceDetailsBottomSheetProps) {
  const messages = useMessages();
  const state = useStateOf(sl(AdvicesCubit));
  const advice = state.items.find(({ adviceId }) => adviceId === opened.adviceId) ?? opened;
  return (
    <div className={styles.sheet}>
      <h2 className={styles.title}>{messages.recommendation}</h2>
      {/* Who comes from a push message has not seen the card. */}
      <p>{`${advice.buy ? messages.purchase : messages.sale} ${advice.symbolName || advice.symbol || ''}`}</p>
      <AdviceLineWidget advice={advice} />
      <AdviceAuthorCardWidget author={state.authorOf(advice)} comment={advice.comment} />
      {state.isOpen(advice) && (
        <div className={styles.answers}>
          <ReadFirst key={advice.terms}>
            <AppButton text={messages.toAccept} onPressed={() => onAnswered('accept')} />
            <AppButton text={messages.toRefuse} look="ghostAccent" onPressed={() => onAnswered('decline')} />
          </ReadFirst>
        </div>
      )}
    </div>
  );
}

function AdviceLineWidget({ advice }: { advice: AdviceModel }) {
  const messages = useMessages();
  const { quantity, account, validTo, status, orderType } = advice;
  const price = useAdvicePrice(advice);
  const openRisks = () => void openFileUrl(settings().contacts.brokerSite + RISK_DECLARATION);
  return (
    <div className={styles.rows}>
      <DividerColumn>
        <RowTile.text label={messages.price} value={price} />
        <RowTile.text
          label={messages.amountStr}
          value={`${XNum.stripTrailingZero(quantity ?? 0)} ${messages.quantityShort}.`}
        />
        <RowTile.text label={messages.account} value={account} />
        <RowTile.text
          label={messages.expiryDate}
          value={validTo && `${messages.to} ${XDateTime.formatValidTill(validTo.toLocal())}`}
        />
        <RowTile.text label={messages.status} value={XAdviceStatusEnum.localizedName(status)} />
        <RowTile.text
          label={messages.orderType}
          value={
            isUnknown(advice, 'orderType')
              ? null
              : XOrderType.localizedName(orderType ?? 'none') || messages.orderTypeMarket
          }
        />
        <ButtonWrapper className={styles.link} onTap={openRisks}>
          {messages.riskDeclaration}
          <Picture
            path="assets/icons/keyboard_arrow_right.svg"
            color="var(--text-tertiary)"
            width="16px"
            height="16px"
          />
        </ButtonWrapper>
      </DividerColumn>
    </div>
  );
}

function AdviceAuthorCardWidget({ author, comment }: { author: AuthorModel | undefined; comment: string | null }) {
  const messages = useMessages();
  return (
    <AppCard borderRadius={16} padding="calc(16 * var(--h)) calc(16 * var(--w))">
      <div className={styles.author}>
        {author?.avatar && <img className={styles.avatar} src={author.avatar} alt="" />}
        <div>
          <p className={styles.caption}>{messages.author}</p>
          {author?.fullName}
        </div>
      </div>
      {comment && <p className={styles.comment}>{comment}</p>}
    </AppCard>
  );
}
