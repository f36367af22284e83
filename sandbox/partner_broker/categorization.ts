import { json, type RoutesFor } from '../backend.ts';
import { textIn } from '../languages.ts';
import { itemBy } from '../lookup.ts';
import { Refusal } from '../refusal.ts';
import type { Client } from '../world/client.ts';
import { isPassed, type TestCategory } from '../world/tests.ts';
import { categories, footnotes } from '../world/tests_data.ts';
import type { OperationKind } from './operation_kind.ts';

interface TestRequest {
  readonly category: number;
  readonly answers: readonly string[];
}

/** A test for complex instruments. It counts once the client has signed it. */
export const categorization: OperationKind<TestRequest> = {
  prepare({ passedTests }, { category }) {
    if (passedTests.includes(itemBy(categories, 'id', category).id)) throw new Refusal(3001, 'You passed this test');
  },

  execute(world, client, { category: id, answers = [] }) {
    const category = itemBy(categories, 'id', id);
    const { name } = category;
    return {
      name,
      data: { success: isPassed(category, answers.map(Number)), categoryName: textIn(client.culture, name) },
      documents: [
        {
          title: { ru: 'Результат тестирования', en: 'Test result', hy: 'Թեստավորման արդյունք' },
          body: {
            ru: `<p>Клиент прошёл тестирование по категории «${name.ru}».</p>`,
            en: `<p>The client has passed the test on ${name.en}.</p>`,
            hy: `<p>Հաճախորդն անցել է թեստավորում «${name.hy}» կատեգորիայից։</p>`,
          },
        },
      ],
      sign() {
        if (!client.passedTests.includes(category.id)) client.passedTests.push(category.id);
        world.announce(client, 'UserPassedTestsChanged', 'user', client);
      },
    };
  },
};

const writeCategory = ({ culture }: Client, { id, name }: TestCategory) => ({
  id,
  name: textIn(culture, name),
  complexProductCategory: id,
  isKvalOnly: false,
  showDetailsStar: true,
  visible: true,
});

function writeQuiz({ culture }: Client, { id, blocks }: TestCategory) {
  return {
    category: id,
    blocks: blocks.map(({ name, questions }) => ({
      name: textIn(culture, name),
      questions: questions.map(({ text, answers, right: _right, ...question }) => ({
        ...question,
        text: textIn(culture, text),
        answers: answers.map((answer) => ({ ...answer, text: textIn(culture, answer.text) })),
      })),
    })),
    footnotes: footnotes.map((footnote) => textIn(culture, footnote)),
    snapshot: `${id}-1`,
  };
}

export const categorizationRoutes: RoutesFor<Client> = {
  'GET /client/v2.0/categorization/categories': (_request, client) =>
    json(categories.map((category) => writeCategory(client, category))),

  'GET /client/v2.0/categorization/:client/profile': (_request, client) =>
    json({
      clientId: client.clientId,
      categories: categories.map(({ id }) => ({ id, success: client.passedTests.includes(id) })),
    }),

  'GET /client/v2.0/categorization/:client/questions/:category': ({ params }, client) =>
    json(writeQuiz(client, itemBy(categories, 'id', params.category))),
};
