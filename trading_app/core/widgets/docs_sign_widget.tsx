import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { developerLog } from '~/platform/developer_log';
import { text, value } from '~/platform/fields';
import { openFile } from '~/platform/files';
import { record } from '~/platform/record';
import styles from './docs_sign_widget.module.css';

/** A document that the user signs. */
export class SignDoc extends record('SignDoc', {
  title: text().or(''),
  file: value<File | null>(null),
}) {}

interface DocsSignWidgetProps {
  /** Of the page; the heading says what there is to do. */
  title: string;
  heading: string;
  description: string;
  docs: readonly SignDoc[];
  onConfirm: () => void;
  isLoading: boolean;
}

/** The page on which the user reads the documents of an operation before signing them. */
export function DocsSignWidget({ title, heading, description, docs, onConfirm, isLoading }: DocsSignWidgetProps) {
  const { confirm } = useMessages();
  return (
    <AppScaffold
      appBar={<DefaultAppBar title={title} />}
      bottomButton={<AppButton text={confirm} onPressed={onConfirm} isLoading={isLoading} />}
    >
      <div className={styles.content}>
        <h2 className={styles.heading}>{heading}</h2>
        <p className={styles.description}>{description}</p>
        <AppCard>
          <DividerColumn>
            {docs.map((doc, index) => (
              <AppLineButton.leaded
                // biome-ignore lint/suspicious/noArrayIndexKey: two documents may have the same title
                key={index}
                leading={<Picture path="assets/icons/note_stack.svg" height="calc(24 * var(--h))" />}
                title={doc.title}
                backgroundColor="transparent"
                onPressed={() => void open(doc)}
              />
            ))}
          </DividerColumn>
        </AppCard>
      </div>
    </AppScaffold>
  );
}

async function open({ title, file }: SignDoc): Promise<void> {
  if (file === null) return;
  try {
    await openFile(file);
  } catch (error) {
    developerLog(`${title} cannot be shown`, { error });
  }
}
