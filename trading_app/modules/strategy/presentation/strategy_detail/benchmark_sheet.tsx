import { CoreL10n } from '~/core/generated/l10n';
import { showInfoSheet } from '~/core/src/common/presentation/sheets/info_sheet';
import { sl } from '~/platform/locator';
import type { PageRouter } from '~/platform/router/page_router';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { SupportDetailRoute } from '~/trading_app/navigation/routes';
import styles from './benchmark_sheet.module.css';

/** Explains what a strategy is compared with, with a link to the help centre where that has a longer answer. */
export function showBenchmark(router: PageRouter): void {
  const { portfolioBenchmark, portfolioBenchmarkDescription, benchmarkDetailed } = CoreL10n.current;
  const answers = sl(AppRemoteConfig).getAlgorithmQuestions.find(({ lang }) => lang === CoreL10n.locale);
  const questionAnswer = answers?.content.find(({ id }) => id === 'whatIsBenchmark');
  const more = questionAnswer && (
    <button
      type="button"
      className={styles.more}
      onClick={() => void router.push(SupportDetailRoute({ questionAnswer }))}
    >
      {benchmarkDetailed}
    </button>
  );
  const body = (
    <p>
      {portfolioBenchmarkDescription} {more}
    </p>
  );
  void showInfoSheet({ title: portfolioBenchmark, body });
}
