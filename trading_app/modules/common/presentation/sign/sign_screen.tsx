import { useMessages } from '~/core/generated/l10n';
import { showHtmlDialog } from '~/core/src/common/presentation/sheets/html_dialog';
import { openOutside } from '~/platform/open_outside';
import { useRouter } from '~/platform/router/router_view';
import { SigningPage } from '~/trading_app/core/widgets/signing_page';
import type { OperationDocumentModel } from '~/trading_app/modules/profile/data/models/operation_testing/operation_testing_model';
import { SignOtpRoute } from '~/trading_app/navigation/routes';
import type { SignArgs } from './sign_args';

function read({ url, body, title }: OperationDocumentModel) {
  if (url) void openOutside(url);
  else if (body) void showHtmlDialog(body, { title: title ?? undefined });
}

/** Shows the documents of an operation before the client signs them. */
export function SignScreen({ args }: { args: SignArgs }) {
  const { documentSigning, documentSigningRequiredToProceed } = useMessages();
  const router = useRouter();
  return (
    <SigningPage
      title={args.title}
      heading={documentSigning}
      description={documentSigningRequiredToProceed}
      documents={args.documents?.map((document) => ({ title: document.title, onOpened: () => read(document) }))}
      onConfirm={() => void router.push(SignOtpRoute({ args }))}
    />
  );
}
