import { bodyOf, empty, json, type RoutesFor } from '../backend.ts';
import { text, textIn } from '../languages.ts';
import { Refusal } from '../refusal.ts';
import type { Client } from '../world/client.ts';
import type { OperationKind } from './operation_kind.ts';

/** What the partner broker offers to each type of investor, the most careful first. */
const assets = [
  {
    riskProfileId: 1,
    type: text('Консервативный', 'Conservative', 'Պահպանողական'),
    text: text(
      'Главное — сохранить вложенное.<br/>Облигации надёжных заёмщиков и <b>короткие</b> сроки.',
      'What you have invested matters most.<br/>Bonds of reliable borrowers, with <b>short</b> terms.',
      'Գլխավորը ներդրվածը պահպանելն է։<br/>Հուսալի վարկառուների պարտատոմսեր՝ <b>կարճ</b> ժամկետներով։',
    ),
    params: { expectedYieldRUBLow: 8, expectedYieldRUBHigh: 12, acceptableRiskRUB: 5, investmentHorizon: 1 },
  },
  {
    riskProfileId: 2,
    type: text('Рациональный', 'Rational', 'Ռացիոնալ'),
    text: text(
      'Доход важен не меньше, чем покой.<br/>Облигации и акции крупных компаний <b>поровну</b>.',
      'Income matters as much as peace of mind.<br/>Bonds and large companies’ shares in <b>equal</b> parts.',
      'Եկամուտը նույնքան կարևոր է, որքան հանգստությունը։<br/>Պարտատոմսեր և խոշոր ընկերությունների բաժնետոմսեր՝ <b>հավասար</b> մասերով։',
    ),
    params: { expectedYieldRUBLow: 12, expectedYieldRUBHigh: 18, acceptableRiskRUB: 15, investmentHorizon: 3 },
  },
  {
    riskProfileId: 3,
    type: text('Агрессивный', 'Aggressive', 'Ագրեսիվ'),
    text: text(
      'Большой доход стоит больших колебаний.<br/>Акции быстро растущих компаний на <b>долгий</b> срок.',
      'High returns are worth high swings.<br/>Shares of fast-growing companies for the <b>long</b> term.',
      'Մեծ եկամուտն արժե մեծ տատանումներ։<br/>Արագ աճող ընկերությունների բաժնետոմսեր՝ <b>երկար</b> ժամկետով։',
    ),
    params: { expectedYieldRUB: 25, acceptableRiskRUB: 40, investmentHorizon: 5 },
  },
];

/** The last digit of an answer's `id` is the risk that it stands for, from 0 to 2. */
const questions = [
  {
    id: 1,
    text: text('Возраст', 'Age', 'Տարիք'),
    answers: [
      { id: 12, text: text('до 25 лет', 'up to 25', 'մինչև 25 տարեկան') },
      { id: 22, text: text('от 26 до 50 лет', '26 to 50', '26-ից 50 տարեկան') },
      { id: 10, text: text('старше 50 лет', 'over 50', '50-ից բարձր') },
    ],
  },
  {
    id: 2,
    text: text('На какой срок вы инвестируете?', 'For how long do you invest?', 'Որքա՞ն ժամանակով եք ներդնում'),
    answers: [
      { id: 30, text: text('До года', 'Up to a year', 'Մինչև մեկ տարի') },
      { id: 31, text: text('От года до трёх лет', 'One to three years', 'Մեկից երեք տարի') },
      { id: 32, text: text('Дольше', 'Longer', 'Ավելի երկար') },
    ],
  },
  {
    id: 3,
    text: text(
      'Вложения подешевели на 20%. Что вы сделаете?',
      'Your investments have lost 20%. What do you do?',
      'Ներդրումներն էժանացել են 20%-ով։ Ի՞նչ կանեք',
    ),
    answers: [
      { id: 40, text: text('Продам всё', 'Sell everything', 'Կվաճառեմ ամեն ինչ') },
      { id: 41, text: text('Подожду', 'Wait', 'Կսպասեմ') },
      { id: 42, text: text('Докуплю', 'Buy more', 'Կգնեմ ավելին') },
    ],
  },
];

interface ProfileRequest {
  readonly answers: readonly string[];
}

/** From 0, the most careful, to 2. */
function riskOf(answers: readonly string[]): number {
  const sum = answers.reduce((total, answer) => total + (Number(answer) % 10), 0);
  return Math.min(Math.floor(sum / 2.5), 2);
}

/** Which type of investor the client is. It counts once they have signed it. */
export const investmentProfile: OperationKind<ProfileRequest> = {
  prepare() {},

  execute(world, client, { answers = [] }) {
    if (answers.length < questions.length) throw new Refusal(3002, 'Answer all questions');
    const asset = assets[riskOf(answers)] as (typeof assets)[number];
    return {
      name: text('Инвестиционный профиль', 'Investment profile', 'Ներդրումային պրոֆիլ'),
      data: { success: true, investorType: textIn(client.culture, asset.type) },
      documents: [
        {
          title: text(
            'Справка об инвестиционном профиле',
            'Investment profile notice',
            'Ներդրումային պրոֆիլի տեղեկանք',
          ),
          body: text(
            `<p>Профиль клиента: <b>${asset.type.ru}</b>.</p>`,
            `<p>The client’s profile: <b>${asset.type.en}</b>.</p>`,
            `<p>Հաճախորդի պրոֆիլը՝ <b>${asset.type.hy}</b>։</p>`,
          ),
        },
      ],
      sign() {
        client.riskProfileId = asset.riskProfileId;
        world.later(1500, () => world.announce(client, 'UserRiskChanged', 'user', client));
      },
    };
  },
};

export const investmentProfileRoutes: RoutesFor<Client> = {
  'GET /client/v1.0/investments/:agreement/assets': (_request, { culture }) =>
    json(
      assets.map((asset, index) => ({
        id: index + 1,
        text: textIn(culture, asset.text),
        investorType: textIn(culture, asset.type),
        version: 1,
        params: asset.params,
      })),
    ),

  'GET /client/v1.0/investments/:agreement/questions': (_request, { culture }) =>
    json(
      questions.map((question) => ({
        id: question.id,
        text: textIn(culture, question.text),
        answers: question.answers.map((answer) => ({ id: answer.id, text: textIn(culture, answer.text) })),
      })),
    ),

  'POST /client/v2.0/investments/:agreement/validate-test': (request) => {
    if ((bodyOf<ProfileRequest>(request).answers ?? []).length < questions.length) {
      throw new Refusal(3002, 'Answer all questions');
    }
    return empty();
  },
};
