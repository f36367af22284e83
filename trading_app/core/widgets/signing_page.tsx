import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { ReadFirst } from '~/platform/router/read_first';
import { DocumentList, type ListedDocument } from './document_list';
import styles from './signing_page.module.css';

interface SigningPageProps {
  /** Stands in the app bar. The heading says what there is to do. */
  title: string;
  heading: string;
  description: string;
  documents?: readonly ListedDocument[] | undefined;
  onConfirm: () => void;
  isLoading?: boolean;
}

/** The page on which the user reads the documents of an operation before signing them. */
export function SigningPage({
  title,
  heading,
  description,
  documents = [],
  onConfirm,
  isLoading = false,
}: SigningPageProps) {
  const { confirm } = useMessages();
  return (
    <AppScaffold
      appBar={<DefaultAppBar title={title} />}
      bottomButton={
        <ReadFirst>
          <AppButton text={confirm} onPressed={onConfirm} isLoading={isLoading} />
        </ReadFirst>
      }
    >
      <div className={styles.content}>
        <h2 className={styles.heading}>{heading}</h2>
        <p className={styles.description}>{description}</p>
        {documents.length > 0 && <DocumentList documents={documents} />}
      </div>
    </AppScaffold>
  );
}
