import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { XString } from '~/core/src/extensions/string_extension';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { openOutside } from '~/platform/open_outside';
import { useRouter } from '~/platform/router/router_view';
import { settings } from '~/platform/settings';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { ListLoader, ListMessage } from '~/trading_app/core/common/list_message';
import type { SignOtpType } from '~/trading_app/modules/common/presentation/operation/sign_args';
import type { TestingCategoryModel } from '~/trading_app/modules/profile/data/models/testing_category/testing_category_model';
import { PrepareQuizRoute } from '~/trading_app/navigation/routes';
import { TestingBloc } from './testing_bloc';
import styles from './testing_screen.module.css';

interface TestingScreenProps {
  /** Decides where the client goes after a passed test. */
  type?: SignOtpType;
  /** The tests to list, by their `complexProductCategory`. Without it, all but the one for margin trading. */
  requiredTests?: readonly Id[];
}

async function explainNames(): Promise<void> {
  const cabinet = settings().brisolCabinetUrls[await sl(CoreAppStorage).getTraderEnv()];
  await openOutside(`${cabinet}/personal/categorization/tests`);
}

/** The tests that admit the client to complex instruments. */
export function TestingScreen({ type, requiredTests = [] }: TestingScreenProps) {
  const messages = useMessages();
  const router = useRouter();
  const bloc = useHolder(() => new TestingBloc(requiredTests));
  const { isLoading, getMergedCategories: categories, message } = useStateOf(bloc);

  function open(testingCategory: TestingCategoryModel) {
    if (testingCategory.id === null) return;
    void router.push(PrepareQuizRoute({ testingCategory, type, onSuccess: () => bloc.pass(testingCategory) }));
  }
  return (
    <AppScaffold appBar={<DefaultAppBar title={messages.testing} />} isDocked={false}>
      {isLoading ? (
        <ListLoader />
      ) : (
        <div className={styles.tests}>
          <p>{messages.nonQualifiedAccessToComplexInstruments}</p>
          {categories.map((category, index) => (
            <CategoryRow key={`${category.id ?? index}`} category={category} onPressed={() => open(category)} />
          ))}
          {categories.length === 0 && message && (
            <ListMessage text={message} onRefresh={() => void bloc.getCategories()} />
          )}
          <p className={styles.note}>
            {messages.categorySimplifiedNames}{' '}
            <button type="button" className={styles.link} onClick={() => void explainNames()}>
              {messages.learnMoreDetails}
            </button>
          </p>
        </div>
      )}
    </AppScaffold>
  );
}

function CategoryRow({ category, onPressed }: { category: TestingCategoryModel; onPressed: () => void }) {
  const title = `${XString.capitalize(category.name ?? '')} ${category.showDetailsStar ? '*' : ''}`;
  if (!category.success) return <AppLineButton.arrowed title={title} onPressed={onPressed} />;
  return (
    <AppLineButton
      title={title}
      backgroundColor="var(--surface-bar)"
      icon={
        <Picture
          path="assets/icons/check_circle-fill.svg"
          color="var(--success-on-container)"
          width="20px"
          height="20px"
        />
      }
    />
  );
}
