import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { record } from '~/platform/record';
import { firstNews } from '~/trading_app/core/common/first_news';
import { SessionCubit } from '~/trading_app/core/common/session_cubit';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import type { TestingCategoryModel } from '~/trading_app/modules/profile/data/models/testing_category/testing_category_model';
import { GetTestingProfileUseCase } from '~/trading_app/modules/profile/domain/use_cases/testing_use_cases';

/** Clients take this test when they connect margin trading, so it is listed only where `requiredTests` has it. */
const MARGIN_TRADES = 1;

const isListed = ({ id }: TestingCategoryModel) => id !== MARGIN_TRADES;

export class TestingState extends record('TestingState', {
  isLoading: value(false),
  /** In the order in which they are shown. */
  testingCategories: value<readonly TestingCategoryModel[]>([]),
  /** The client's results. */
  profileCategories: value<readonly TestingCategoryModel[]>([]),
  /** Why there are no categories. */
  message: value(''),
}) {
  /** The categories, with what is known of the client's own tests. */
  get getMergedCategories(): readonly TestingCategoryModel[] {
    return this.testingCategories.map((category) => {
      const own = this.profileCategories.find(({ id }) => id === category.id);
      if (own === undefined) return category;
      return category.copyWith({
        isKvalOnly: own.isKvalOnly ?? category.isKvalOnly,
        showDetailsStar: own.showDetailsStar ?? category.showDetailsStar,
        date: own.date ?? category.date,
        success: own.success ?? category.success,
        visible: own.visible ?? category.visible,
      });
    });
  }
}

export class TestingBloc extends SessionCubit<TestingState> {
  private readonly api = sl(BrisolApiService);
  private readonly getTestingProfile = sl(GetTestingProfileUseCase);

  /** Without required tests, it lists all but `MARGIN_TRADES`. */
  constructor(private readonly requiredTests: readonly Id[]) {
    super(new TestingState());
    void this.getCategories();
  }

  /** The list waits for the client's own results, but is shown without them if they cannot be loaded. */
  async getCategories(): Promise<void> {
    const profile = this.launch(this.getTestingProfile.execute());
    await this.launch(Promise.all([this.api.getTestingCategories(), profile]), {
      load: 'categories',
      loading: (isLoading) => this.change({ isLoading }),
      resultData: ([all, own]) =>
        this.change({
          testingCategories: this.choose(all),
          message: '',
          ...(own && { profileCategories: own.categories?.filter(isListed) ?? [] }),
        }),
      errorData: (message) => this.change({ message }),
    });
  }

  /** Counts a test as passed at once: until the broker knows of it, the list would offer it again. */
  pass(test: TestingCategoryModel): void {
    this.change({ profileCategories: [test.copyWith({ success: true }), ...this.state.profileCategories] });
    this.listen(firstNews(['UserPassedTestsChanged'], { isAnyMeant: true }), () => this.getCategories());
  }

  private choose(all: readonly TestingCategoryModel[]): readonly TestingCategoryModel[] {
    if (this.requiredTests.length === 0) return all.filter(isListed);
    return this.requiredTests.flatMap((code) => all.find((one) => one.complexProductCategory === code) ?? []);
  }
}
