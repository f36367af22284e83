import { CoreL10n } from '~/core/generated/l10n';
import type { AdviceModel } from '~/core/src/common/data/models/advice/advice_model';
import type { AdviceFilterEnum } from '~/core/src/common/data/models/advice/advice_status';
import type { AuthorModel } from '~/core/src/common/data/models/comment/author_model';
import type { SymbolSnapshotModel } from '~/core/src/common/data/models/quote/symbol_snapshot_model';
import type { PaginatedList } from '~/core/src/common/data/network/pagination';
import { MainApiService } from '~/core/src/common/data/network/services/main_api_service';
import { withTradeNews } from '~/core/src/extensions/with_news';
import { value } from '~/platform/fields';
import { sl } from '~/platform/locator';
import type { Id } from '~/platform/numbers';
import { record } from '~/platform/record';
import { isAnswered, orLost } from '~/trading_app/core/common/is_answered';
import { PagedCubit, paged } from '~/trading_app/core/common/paged_cubit';
import { missedChanges, settled, tellChange, untilSeen } from '~/trading_app/core/common/settled';
import { StrategyRepository } from '~/trading_app/modules/strategy/data/repository/strategy_repository';

/** How long an advice from the stream is marked as new or changed, in milliseconds. */
const MARKED = 1000;

type AdviceAnswer = 'accept' | 'acceptAll' | 'decline';

/** The filters under which an advice is listed after each answer. After "acceptAll" the list can't tell. */
const listedAfter: Readonly<Record<AdviceAnswer, readonly (AdviceFilterEnum | null)[]>> = {
  accept: ['active', 'done'],
  acceptAll: [],
  decline: ['cancelled'],
};

export class AdvicesState extends record('AdvicesState', {
  ...paged<AdviceModel>(),
  authors: value<readonly AuthorModel[]>([]),
  /** What the advised instruments cost, by their `id`s. */
  quotes: value<ReadonlyMap<string | null, SymbolSnapshotModel>>(new Map()),
  /** What the client is answering: identifiers of advices, or all of them. */
  underWay: value<readonly (Id | 'all')[]>([]),
  /** Advices whose answer got no response, until the list is loaded anew: another answer could trade twice. */
  unanswered: value<readonly (Id | 'all')[]>([]),
  /** Advices whose answer the broker has. A stale list would offer them again. */
  answered: value<readonly Id[]>([]),
  /** The answer that the broker has just accepted. Told once. */
  answer: value<AdviceAnswer | null>(null),
  /** Nobody knows whether the broker has orders for what the client accepted. Told once. */
  isUnanswered: value(false),
  /** Told once. */
  error: value(''),
}) {
  /** False while some advices are `unanswered`: "all" would answer them again. */
  get canAcceptAll(): boolean {
    return this.unanswered.length === 0 && this.items.some((advice) => this.isOpen(advice));
  }

  /** What the client agrees to who accepts all. */
  get openTerms(): string {
    return this.items.flatMap((advice) => (this.isOpen(advice) ? advice.terms : [])).join();
  }

  /** Whether it waits for an answer that the client has not given yet. */
  isOpen({ status, adviceId }: AdviceModel): boolean {
    const answered = [...this.underWay, ...this.unanswered, ...this.answered];
    return status === 'pending' && adviceId !== null && !answered.some((one) => one === 'all' || one === adviceId);
  }

  authorOf({ authorId }: AdviceModel): AuthorModel | undefined {
    return this.authors.find(({ userId }) => userId !== null && userId === authorId);
  }
}

/** What the client's strategies advise to trade. */
export class AdvicesCubit extends PagedCubit<AdviceModel, AdvicesState> {
  private readonly api = sl(MainApiService);
  private readonly repository = sl(StrategyRepository);

  constructor() {
    super(new AdvicesState());
    // What the broker has not carried out can be answered again.
    this.listen(settled, () => this.state.unanswered.length > 0 && this.get());
    // Race: a message that waited in the old connection while the phone slept would replace newer terms from the list.
    this.listen(missedChanges, () => this.refresh());
  }

  override async get(): Promise<void> {
    void this.launch(this.repository.getAuthors(), { resultData: (authors) => this.change({ authors }) });
    await super.get();
    // A stale list would offer them again.
    if (this.state.status === 'success' && !this.state.isStale) this.change({ unanswered: [] });
    // All quotes are loaded anew: no stream has updated them while the list was out of sight.
    void this.loadQuotes(new Map());
  }

  override async refresh(most?: number): Promise<void> {
    await super.refresh(most);
    await this.loadQuotes(new Map());
  }

  override async loadMore(): Promise<void> {
    await super.loadMore();
    await this.loadQuotes();
  }

  /** Marks for a moment what the stream brings. */
  override update(news: AdviceModel): void {
    const { adviceId } = news;
    if (adviceId === null) {
      super.update(news);
      return;
    }
    const isKnown = this.state.items.some((item) => item.adviceId === adviceId);
    super.update(news, (known) => {
      // The stream has sent a part of it, without its name. The next load of the list brings the rest.
      if (known === undefined && news.symbol === null) return undefined;
      return withTradeNews(known, news, news.orderType).copyWith({ animationType: isKnown ? 'update' : 'add' });
    });
    if (!isKnown && news.symbol !== null) void this.loadQuotes();
    setTimeout(() => super.update(news, (known) => known?.copyWith({ animationType: 'none' })), MARKED);
  }

  accept(adviceId: Id): Promise<void> {
    return this.answer('accept', adviceId, () => this.api.acceptAdvice(adviceId));
  }

  decline(adviceId: Id): Promise<void> {
    return this.answer('decline', adviceId, () => this.api.declineAdvice(adviceId));
  }

  /** Accepts the advices of all accounts, but not while one is being declined: it would be executed, too (race). */
  async acceptAll(): Promise<void> {
    if (this.state.underWay.length > 0) return;
    await this.answer('acceptAll', 'all', () => this.api.acceptAll());
  }

  protected idOf({ adviceId }: AdviceModel): unknown {
    return adviceId;
  }

  protected loadPage(page: number): Promise<PaginatedList<AdviceModel>> {
    return this.api.getAdvicesPaginated({ orderBy: 'timestamp desc', page, pageSize: 50 });
  }

  private async answer(answer: AdviceAnswer, what: Id | 'all', request: () => Promise<void>): Promise<void> {
    await this.once(`answer ${what}`, async () => {
      const open = this.state.items.flatMap((advice) => (this.state.isOpen(advice) ? [advice.adviceId as Id] : []));
      const taken = what === 'all' ? open : [what];
      this.change({ underWay: [...this.state.underWay, what] });
      const isHeard = await this.launch(isAnswered(orLost(request())), {
        resultData: (isHeard) => isHeard && this.tellOnce({ answer }),
        errorData: (error) => this.tellOnce({ error }),
      });
      const offerNoMore = () => this.change({ answered: [...this.state.answered, ...taken] });
      if (isHeard) offerNoMore();
      await this.get();
      if (isHeard === false && (await this.lookUp(answer, what))) offerNoMore();
      this.change({ underWay: this.state.underWay.filter((one) => one !== what) });
    });
  }

  /** Looks in the list whether an answer that got no response was carried out. */
  private async lookUp(answer: AdviceAnswer, what: Id | 'all'): Promise<boolean | undefined> {
    const groups = listedAfter[answer];
    const isListed = async () => {
      const advice = this.state.items.find(({ adviceId }) => adviceId === what);
      if (groups.includes(advice?.getFilter ?? null)) return true;
      await this.refresh();
      return false;
    };
    return this.launch(groups.length === 0 ? Promise.resolve(false) : untilSeen(isListed), {
      resultData: (isDone) => {
        if (isDone) {
          this.tellOnce({ answer });
          return;
        }
        this.change({ unanswered: [...this.state.unanswered, what] });
        tellChange();
        this.tellOnce(answer === 'decline' ? { error: CoreL10n.current.orderTimeoutTitle } : { isUnanswered: true });
      },
    });
  }

  /** Loads the quotes of advised instruments that are not among the known ones. */
  private async loadQuotes(known: AdvicesState['quotes'] = this.state.quotes): Promise<void> {
    const symbols = new Set(
      this.state.items.map(({ symbol }) => symbol).filter((symbol) => symbol && !known.has(symbol)),
    );
    if (symbols.size === 0) return;
    await this.launch(this.api.getSnapshotsByIds([...symbols].join(',')), {
      resultData: (snapshots) => {
        const found = snapshots.map((snapshot) => [snapshot.symbol, snapshot] as const);
        this.change({ quotes: new Map([...this.state.quotes, ...found]) });
      },
    });
  }
}
