import type { NewsModel } from '~/core/src/common/data/models/news/news_model';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { AppHtml } from '~/core/src/common/presentation/layout/app_html';
import { showInfoSheet } from '~/core/src/common/presentation/sheets/info_sheet';
import { XDateTime } from '~/core/src/extensions/date_time_extension';
import styles from './symbol_news_view.module.css';

/** What was written about an instrument lately. */
export function SymbolNewsView({ news }: { news: readonly NewsModel[] }) {
  return (
    <div className={styles.news}>
      {news.map(({ title, text, timeStamp }, index) => (
        <ButtonWrapper
          // biome-ignore lint/suspicious/noArrayIndexKey: news have no identifier
          key={index}
          className={styles.card}
          onTap={() => void showInfoSheet({ title, body: text && <AppHtml html={text} /> })}
        >
          <span>{title}</span>
          <time className={styles.time}>{timeStamp && XDateTime.todayFormat(timeStamp)}</time>
        </ButtonWrapper>
      ))}
    </div>
  );
}
