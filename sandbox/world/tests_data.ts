import { type Texts, text } from '../languages.ts';
import type { TestCategory, TestQuestion } from './tests.ts';

/** A question with its answers, of which the first is right. They are asked in another order. */
type Knowledge = readonly [question: Texts, right: Texts, ...wrong: Texts[]];

const experience = text('Ваш опыт', 'Your experience', 'Ձեր փորձը');
const knowledge = text('Ваши знания', 'Your knowledge', 'Ձեր գիտելիքները');

export const footnotes = [
  text(
    'Курсы, книги или документы эмитента.',
    'Courses, books, or the issuer’s own documents.',
    'Դասընթացներ, գրքեր կամ թողարկողի փաստաթղթեր։',
  ),
];

function experienceOf(category: number): TestQuestion[] {
  const id = category * 100;
  return [
    {
      id: id + 1,
      text: text(
        'Что вы знаете об этом инструменте? Можно выбрать несколько ответов.',
        'What do you know about this instrument? You can choose several answers.',
        'Ի՞նչ գիտեք այս գործիքի մասին։ Կարող եք ընտրել մի քանի պատասխան։',
      ),
      fewAnswers: true,
      answers: [
        { id: id + 11, text: text('Ничего', 'Nothing', 'Ոչինչ') },
        { id: id + 12, text: text('Изучал(а) его', 'I have studied it', 'Ուսումնասիրել եմ'), footnote: 1 },
        { id: id + 13, text: text('Совершал(а) с ним сделки', 'I have traded it', 'Գործարքներ եմ կատարել') },
      ],
    },
    {
      id: id + 2,
      text: text(
        'Сколько таких сделок вы совершили за последний год?',
        'How many such trades have you made in the past year?',
        'Քանի՞ այդպիսի գործարք եք կատարել վերջին տարում',
      ),
      optionalWhenAnswer: id + 11,
      answers: [
        { id: id + 21, text: text('Меньше 10', 'Fewer than 10', '10-ից քիչ') },
        { id: id + 22, text: text('10 или больше', '10 or more', '10 կամ ավելի') },
      ],
    },
  ];
}

function category(id: number, name: Texts, questions: readonly Knowledge[]): TestCategory {
  const asked = questions.map(([question, ...answers], index) => {
    const first = id * 100 + index * 10 + 31;
    const numbered = answers.map((answer, place) => ({ id: first + place, text: answer }));
    return {
      id: id * 100 + index + 3,
      text: question,
      answers: [...numbered.slice(1), ...numbered.slice(0, 1)],
      right: first,
    };
  });
  return {
    id,
    name,
    blocks: [
      { name: experience, questions: experienceOf(id) },
      { name: knowledge, questions: asked },
    ],
  };
}

export const categories: readonly TestCategory[] = [
  // Has no questions on knowledge, so everyone passes it.
  category(1, text('сделки с плечом', 'margin trades', 'լծակով գործարքներ'), []),
  category(2, text('производные инструменты', 'derivatives', 'ածանցյալ գործիքներ'), [
    [
      text(
        'Вы купили опцион. Сколько вы можете потерять?',
        'You bought an option. How much can you lose?',
        'Դուք գնել եք օպցիոն։ Որքա՞ն կարող եք կորցնել',
      ),
      text('Уплаченную премию', 'The premium that you paid', 'Վճարված պարգևավճարը'),
      text('Ничего', 'Nothing', 'Ոչինչ'),
      text('Любую сумму', 'Any amount', 'Ցանկացած գումար'),
    ],
  ]),
  category(3, text('структурные облигации', 'structured bonds', 'կառուցվածքային պարտատոմսեր'), [
    [
      text(
        'От чего зависит доход по структурной облигации?',
        'What does the income of a structured bond depend on?',
        'Ինչի՞ց է կախված կառուցվածքային պարտատոմսի եկամուտը',
      ),
      text(
        'От событий, названных в её условиях',
        'On the events that its terms name',
        'Դրա պայմաններում նշված իրադարձություններից',
      ),
      text('Ни от чего: он всегда один', 'On nothing: it is always the same', 'Ոչնչից. այն միշտ նույնն է'),
      text('От возраста владельца', 'On the age of its holder', 'Տիրոջ տարիքից'),
    ],
    [
      text(
        'Можно ли продать её до погашения по номиналу?',
        'Can you sell it at face value before it matures?',
        'Կարելի՞ է այն վաճառել անվանական արժեքով մինչև մարումը',
      ),
      text(
        'Не обязательно: цена может быть ниже',
        'Not necessarily: the price may be lower',
        'Ոչ միշտ. գինը կարող է ավելի ցածր լինել',
      ),
      text('Да, в любой день', 'Yes, on any day', 'Այո, ցանկացած օր'),
    ],
  ]),
  category(4, text('акции вне индексов', 'shares outside the indices', 'ինդեքսներից դուրս բաժնետոմսեր'), [
    [
      text(
        'Чем опасны акции, которыми мало торгуют?',
        'What is the risk of shares that trade little?',
        'Ո՞րն է քիչ վաճառվող բաժնետոմսերի վտանգը',
      ),
      text(
        'Их может быть трудно продать по хорошей цене',
        'They may be hard to sell at a good price',
        'Դրանք կարող է դժվար լինել վաճառել լավ գնով',
      ),
      text('Ничем', 'There is none', 'Վտանգ չկա'),
      text('Их нельзя держать дольше года', 'They cannot be held for over a year', 'Չի կարելի պահել մեկ տարուց ավելի'),
    ],
    [
      text(
        'Компания отчитывается в другой валюте. Что это значит для вас?',
        'The company reports in another currency. What does that mean for you?',
        'Ընկերությունը հաշվետվություն է տալիս այլ արժույթով։ Ի՞նչ է դա նշանակում ձեզ համար',
      ),
      text(
        'Курс валюты тоже меняет стоимость вложений',
        'The exchange rate changes what the shares are worth, too',
        'Արժույթի փոխարժեքը նույնպես փոխում է ներդրման արժեքը',
      ),
      text('Ничего', 'Nothing', 'Ոչինչ'),
    ],
  ]),
];
