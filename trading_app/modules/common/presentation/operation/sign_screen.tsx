import { useMessages } from '~/core/generated/l10n';
import { useRouter } from '~/platform/router/router_view';
import { SigningPage } from '~/trading_app/core/widgets/signing_page';
import { SignOtpRoute } from '~/trading_app/navigation/routes';
import { listedDocuments } from './operation_documents';
import type { SignArgs } from './sign_args';

/** Shows the documents of an operation before the client signs them. */
export function SignScreen({ args }: { args: SignArgs }) {
  const { documentSigning, documentSigningRequiredToProceed } = useMessages();
  const router = useRouter();
  return (
    <SigningPage
      title={args.title}
      heading={documentSigning}
      description={documentSigningRequiredToProceed}
      documents={listedDocuments(args.documents)}
      onConfirm={() => void router.push(SignOtpRoute({ args }))}
    />
  );
}
