import { CoreL10n } from '~/core/generated/l10n';
import { sl } from '~/platform/locator';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import type { QuestionAnswerModel } from '~/trading_app/modules/support/data/models/question_answer_model/question_answer_model';

/** The sections of the help centre, in their order. `lists` is where `AppRemoteConfig` has their questions. */
export const sections = {
  general: { title: 'commonQuestions', arrow: 'green', lists: 'getGeneralQuestions' },
  usage: { title: 'appUsage', arrow: 'pink', lists: 'getAppUsageQuestions' },
  sync: { title: 'portfolioSynchronization', arrow: 'orange', lists: 'getSyncQuestions' },
  algorithm: { title: 'strategyAlgorithmsAndParameters', arrow: 'blue', lists: 'getAlgorithmQuestions' },
} as const;

export type HeaderType = keyof typeof sections;

export const headerTypes = Object.keys(sections) as readonly HeaderType[];

/** A section's questions in the current language. No other language takes its place. */
export function questionsOf(type: HeaderType): readonly QuestionAnswerModel[] {
  const lists = sl(AppRemoteConfig)[sections[type].lists];
  return lists.find(({ lang }) => lang === CoreL10n.locale)?.content ?? [];
}
