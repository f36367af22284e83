import { CoreL10n } from '~/core/generated/l10n';
import type { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { showInfoSheet } from '~/core/src/common/presentation/sheets/info_sheet';
import { sl } from '~/platform/locator';
import { dial } from '~/platform/open_outside';
import type { PageRouter } from '~/platform/router/page_router';
import { AppRemoteConfig } from '~/trading_app/core/remote_config/app_remote_config';
import { TestingRoute } from '~/trading_app/navigation/routes';
import styles from './trading_requirements.module.css';

/** Tells who may trade the instrument, and whom to ask about that. */
export async function explainQualification(): Promise<void> {
  const { requirementsForTrading, qualifiedInvestorOnly, supportService, understand } = CoreL10n.current;
  const number = sl(AppRemoteConfig).getContactNumber;
  const body = (
    <>
      <p>{qualifiedInvestorOnly}</p>
      <p>
        {supportService}{' '}
        <button type="button" className={styles.number} onClick={() => void dial(number)}>
          {number}
        </button>
      </p>
    </>
  );
  await showInfoSheet({ title: requirementsForTrading, body, action: understand });
}

/** Offers the tests that trading the instrument takes. True when the client returns from them, passed or not. */
export async function offerTests(
  router: PageRouter,
  { requiredTest }: SymbolModel,
  why: { title?: string; body: string },
): Promise<boolean> {
  const wantsTests = await showInfoSheet({ ...why, action: CoreL10n.current.passTesting });
  if (wantsTests) await router.push(TestingRoute({ type: 'symbol', requiredTests: requiredTest ?? [] }));
  return wantsTests;
}
