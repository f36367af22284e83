import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { DividerColumn } from '~/core/src/common/presentation/layout/divider_column';
import { EmptyNote } from '~/core/src/common/presentation/layout/empty_note';
import { useRouter } from '~/platform/router/router_view';
import { type HeaderType, questionsOf } from '~/trading_app/modules/support/presentation/header_type';
import { SupportDetailRoute } from '~/trading_app/navigation/routes';
import styles from './support_questions_page.module.css';

interface SupportQuestionsScreenProps {
  title: string;
  type: HeaderType;
}

/** The questions of one section, as they were when it was opened. */
export function SupportQuestionsScreen({ title, type }: SupportQuestionsScreenProps) {
  const { listIsEmpty } = useMessages();
  const router = useRouter();
  const [questions] = useState(() => questionsOf(type));
  return (
    <AppScaffold appBar={<DefaultAppBar title={title} />} isDocked={false}>
      <div className={styles.content}>
        {questions.length === 0 ? (
          <EmptyNote text={listIsEmpty} />
        ) : (
          <AppCard>
            <DividerColumn>
              {questions.map((questionAnswer) => (
                <AppLineButton.arrowed
                  key={questionAnswer.question}
                  title={questionAnswer.question}
                  backgroundColor="transparent"
                  onPressed={() => void router.push(SupportDetailRoute({ questionAnswer }))}
                />
              ))}
            </DividerColumn>
          </AppCard>
        )}
      </div>
    </AppScaffold>
  );
}
