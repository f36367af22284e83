import { bodyOf, empty, json, type RoutesFor } from '../backend.ts';
import { type Texts, textIn } from '../languages.ts';
import { pdfBytes } from '../pdf.ts';
import { Refusal } from '../refusal.ts';
import type { Client } from '../world/client.ts';
import { now } from '../world/dates.ts';
import { riskProfiles } from '../world/risk_profiles.ts';
import type { World } from '../world/world.ts';
import { Confirmations } from './confirmations.ts';

interface Option {
  readonly name: Texts;
  /** From 0, for those who want no risk, to 2. */
  readonly boldness: number;
  readonly isOther?: true;
}

interface Question {
  readonly questionTypeId: string;
  readonly name: Texts;
  readonly options: readonly Option[];
}

const questions: readonly Question[] = [
  {
    questionTypeId: 'Dropdown',
    name: {
      ru: 'Как долго вы готовы инвестировать?',
      en: 'How long are you ready to invest?',
      hy: 'Որքա՞ն ժամանակ եք պատրաստ ներդրումներ կատարել',
    },
    options: [
      { boldness: 0, name: { ru: 'До года', en: 'Up to a year', hy: 'Մինչև մեկ տարի' } },
      { boldness: 1, name: { ru: 'От года до трёх лет', en: 'One to three years', hy: 'Մեկից երեք տարի' } },
      { boldness: 2, name: { ru: 'Дольше трёх лет', en: 'Longer than three years', hy: 'Երեք տարուց ավելի' } },
    ],
  },
  {
    questionTypeId: 'Dropdown',
    name: {
      ru: 'Что вы сделаете, если портфель подешевеет на 20%?',
      en: 'What will you do if your portfolio loses 20%?',
      hy: 'Ի՞նչ կանեք, եթե պորտֆելն արժեզրկվի 20%-ով',
    },
    options: [
      { boldness: 0, name: { ru: 'Продам всё', en: 'Sell everything', hy: 'Կվաճառեմ ամեն ինչ' } },
      { boldness: 1, name: { ru: 'Подожду', en: 'Wait', hy: 'Կսպասեմ' } },
      { boldness: 2, name: { ru: 'Куплю ещё', en: 'Buy more', hy: 'Կգնեմ ավելին' } },
    ],
  },
  {
    questionTypeId: 'Checkboxes',
    name: {
      ru: 'Во что вы уже инвестировали?',
      en: 'What have you invested in before?',
      hy: 'Ինչո՞ւմ եք արդեն ներդրումներ կատարել',
    },
    options: [
      { boldness: 0, name: { ru: 'Вклады', en: 'Deposits', hy: 'Ավանդներ' } },
      { boldness: 1, name: { ru: 'Облигации', en: 'Bonds', hy: 'Պարտատոմսեր' } },
      { boldness: 2, name: { ru: 'Акции', en: 'Shares', hy: 'Բաժնետոմսեր' } },
      { boldness: 1, name: { ru: 'Другое', en: 'Something else', hy: 'Այլ' }, isOther: true },
    ],
  },
  {
    questionTypeId: 'ShortAnswer',
    name: {
      ru: 'Кем вы работаете?',
      en: 'What is your occupation?',
      hy: 'Ի՞նչ աշխատանք եք կատարում',
    },
    options: [],
  },
];

const title: Texts = { ru: 'Инвестиционный профиль', en: 'Investment profile', hy: 'Ներդրումային պրոֆիլ' };

/** The cabinet calls Armenian "am", by the country instead of the language. */
const cultureOf = (languageId: string | null) => (languageId === 'am' ? 'hy' : (languageId ?? 'ru'));

interface Answers {
  readonly answers: readonly {
    readonly questionId: number;
    readonly questionOptions: readonly { readonly questionOptionId: number }[];
  }[];
}

interface Completion {
  readonly profileResultId: number;
  readonly confirmationCode: string;
  readonly token: string;
}

const optionOf = (questionOptionId: number) =>
  questions[Math.floor(questionOptionId / 10) - 1]?.options[questionOptionId % 10];

/** The risk profile that suits the answers: from 1, the most careful, to 3. */
function judge({ answers = [] }: Partial<Answers>): number {
  const chosen = answers.flatMap(({ questionOptions }) => questionOptions.map((option) => option.questionOptionId));
  const boldness = chosen.map((option) => optionOf(option)?.boldness ?? 0);
  return 1 + Math.round(boldness.reduce((sum, one) => sum + one, 0) / Math.max(boldness.length, 1));
}

/** Finding out how much risk suits a client: questions, a document to sign, a code. */
export function profilingRoutes(world: World): RoutesFor<Client> {
  const confirmations = new Confirmations();
  const results = new Map<number, { readonly client: Client; readonly profile: number }>();

  return {
    'GET /Profiling/riskProfiling': ({ url }) => {
      const culture = cultureOf(url.searchParams.get('languageId'));
      return json({
        profileId: 1,
        profileTypeId: 'Individual',
        name: textIn(culture, title),
        questions: questions.map(({ questionTypeId, name, options }, index) => ({
          questionId: index + 1,
          theme: null,
          questionTypeId,
          name: textIn(culture, name),
          questionOptions: options.map((option, place) => ({
            questionOptionId: (index + 1) * 10 + place,
            name: textIn(culture, option.name),
            isOther: option.isOther ?? false,
          })),
        })),
      });
    },

    'GET /Client/:id/risk-profile': ({ url }, { riskProfileId }) => {
      const { description } = riskProfiles[riskProfileId] as (typeof riskProfiles)[number];
      return json(textIn(cultureOf(url.searchParams.get('languageId')), description));
    },

    'POST /Profiling/riskProfiling/processing': (request, client) => {
      const answers = bodyOf<Answers>(request);
      if (answers.answers?.length !== questions.length) throw new Refusal(213, 'Answer all questions');
      const profileResultId = world.nextId();
      results.set(profileResultId, { client, profile: judge(answers) });
      return json({ documentId: profileResultId, profileResultId, success: true });
    },

    'GET /Client/:id/files/:file': ({ params }, client) => {
      const { profile } = results.get(Number(params.file)) ?? {};
      if (profile === undefined) throw new Refusal(404, 'There is no such file', { status: 404 });
      const text = `Investment profile of client ${client.clientId}: ${riskProfiles[profile]?.name.en}`;
      return json({
        clientFileId: Number(params.file),
        clientId: client.clientId,
        fileName: 'investment-profile',
        extension: 'pdf',
        data: pdfBytes(text).toString('base64'),
        updatedAt: now(),
      });
    },

    'GET /Profiling/sign': (_request, client) => json(confirmations.send(client.phone)),

    'POST /Profiling/riskProfiling/complete': (request, client) => {
      const { profileResultId = 0, confirmationCode, token } = bodyOf<Completion>(request);
      const result = results.get(profileResultId);
      if (result?.client !== client) throw new Refusal(209, 'Start anew');
      confirmations.check(client.phone, token, confirmationCode);
      client.riskProfileId = result.profile;
      client.profiledAt = now();
      world.later(1500, () => world.announce(client, 'UserRiskChanged', 'user', client));
      return empty();
    },
  };
}
