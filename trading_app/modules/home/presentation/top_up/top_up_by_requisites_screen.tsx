import { useMessages } from '~/core/generated/l10n';
import { launch } from '~/core/src/common/config/launch';
import type { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { showOverlayError, showOverlaySuccess } from '~/core/src/common/presentation/overlays/notices';
import { QrCode } from '~/core/src/common/presentation/qr_code/qr_code';
import { qrPicture } from '~/core/src/common/presentation/qr_code/qr_picture';
import { saveToGallery } from '~/platform/files';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { ListLoader, ListMessage } from '~/trading_app/core/common/list_message';
import { RequisiteItem } from '~/trading_app/core/widgets/requisite_item';
import type { RequisitesModel } from '~/trading_app/modules/home/data/models/requisites/requisites_model';
import styles from './top_up_by_requisites_screen.module.css';
import { TopUpRequisiteBloc } from './top_up_requisite_bloc';

/** The bank details for a transfer of roubles to an account, as texts to copy and as a QR code for banks' apps. */
export function TopUpByRequisitesScreen({ account }: { account: AccountModel }) {
  const { errorOccurred } = useMessages();
  const bloc = useHolder(() => new TopUpRequisiteBloc(account));
  const { requisite, error, qr } = useStateOf(bloc);
  return (
    <AppScaffold appBar={<DefaultAppBar title="" />} isDocked={false}>
      {requisite !== null && <Requisites requisite={requisite} qr={qr} />}
      {error !== null && <ListMessage text={error || errorOccurred} />}
      {requisite === null && error === null && <ListLoader />}
    </AppScaffold>
  );
}

function Requisites({ requisite, qr }: { requisite: RequisitesModel; qr: string }) {
  const messages = useMessages();

  function save() {
    void launch(qrPicture(qr, 'image.png').then(saveToGallery), {
      resultData: (isSaved) =>
        isSaved ? showOverlaySuccess(messages.photoSaved) : showOverlayError(messages.noPermission),
      errorData: showOverlayError,
    });
  }
  return (
    <div className={styles.page}>
      <h1 className={styles.title}>{messages.downloadRequisites}</h1>
      <p className={styles.hint}>{messages.tapToDownloadQr}</p>
      <button type="button" className={styles.code} aria-label={messages.downloadRequisites} onClick={save}>
        <QrCode text={qr} />
      </button>
      <RequisiteItem label={messages.recipient} value={requisite.recipient} />
      <RequisiteItem label={messages.taxpayerId} value={requisite.inn} />
      <RequisiteItem label={messages.kpp} value={requisite.kpp} />
      <RequisiteItem label={messages.checkingAccount} value={requisite.settlementAccount} />
      <RequisiteItem label={messages.recipientBank} value={requisite.recipientBank} />
      <RequisiteItem label={messages.correspondentAccount} value={requisite.loroAccount} />
      <RequisiteItem label={messages.bic} value={requisite.bic} />
      <RequisiteItem label={messages.paymentPurpose} value={requisite.paymentPurpose} />
    </div>
  );
}
