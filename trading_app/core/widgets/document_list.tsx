import { Picture } from '~/core/src/common/config/assets/picture';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';

export interface ListedDocument {
  readonly title: string | null;
  readonly onOpened: () => void;
}

/** Documents that the user can read before signing them. */
export function DocumentList({ documents }: { documents: readonly ListedDocument[] }) {
  return (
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
  );
}
