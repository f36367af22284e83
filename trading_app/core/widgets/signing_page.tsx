import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import styles from './signing_page.module.css';

interface SigningPageProps {
  /** Of the page; the heading says what there is to do. */
  title: string;
  heading: string;
  description: string;
  documents?: readonly { title: string | null; onOpened: () => void }[] | undefined;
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
      bottomButton={<AppButton text={confirm} onPressed={onConfirm} isLoading={isLoading} />}
    >
      <div className={styles.content}>
        <h2 className={styles.heading}>{heading}</h2>
        <p className={styles.description}>{description}</p>
        {documents.length > 0 && (
          <AppCard>
            <DividerColumn>
              {documents.map((document, index) => (
                <AppLineButton.leaded
                  // biome-ignore lint/suspicious/noArrayIndexKey: two documents may have the same title
                  key={index}
                  leading={<Picture path="assets/icons/note_stack.svg" height="calc(24 * var(--h))" />}
                  title={document.title}
                  backgroundColor="transparent"
                  onPressed={document.onOpened}
                />
              ))}
            </DividerColumn>
          </AppCard>
        )}
      </div>
    </AppScaffold>
  );
}
