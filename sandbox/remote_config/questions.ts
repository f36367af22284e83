import type { Language } from '../languages.ts';

interface Question {
  readonly id: string;
  readonly question: string;
  /** HTML. */
  readonly answer: string;
}

type Section = Readonly<Record<Language, readonly Question[]>>;

/** The sections of the help centre, by their configuration key. */
export const questions: Readonly<Record<string, Section>> = {
  generalQuestions: {
    ru: [
      {
        id: 'openAccount',
        question: 'Как открыть счёт?',
        answer: '<p>Нажмите «Открыть счёт» на главном экране. Понадобится паспорт; это займёт 5–7 минут.</p>',
      },
      {
        id: 'topUp',
        question: 'Как пополнить счёт?',
        answer: '<p>Картой, через кошелёк или банковским переводом. Деньги с карты приходят за <b>2–3 минуты</b>.</p>',
      },
      {
        id: 'withdraw',
        question: 'Сколько идёт вывод средств?',
        answer: '<p>От одного до трёх рабочих дней, в зависимости от банка.</p>',
      },
    ],
    en: [
      {
        id: 'openAccount',
        question: 'How do I open an account?',
        answer: '<p>Tap “Open account” on the home screen. Have your passport ready; it takes 5 to 7 minutes.</p>',
      },
      {
        id: 'topUp',
        question: 'How do I fund my account?',
        answer:
          '<p>By card, through the wallet or by bank transfer. Money from a card arrives in <b>2 to 3 minutes</b>.</p>',
      },
      {
        id: 'withdraw',
        question: 'How long does a withdrawal take?',
        answer: '<p>One to three working days, depending on the bank.</p>',
      },
    ],
    hy: [
      {
        id: 'openAccount',
        question: 'Ինչպե՞ս բացել հաշիվ',
        answer: '<p>Սեղմեք «Բացել հաշիվ» գլխավոր էկրանին։ Անհրաժեշտ է անձնագիր. կտևի 5–7 րոպե։</p>',
      },
      {
        id: 'topUp',
        question: 'Ինչպե՞ս համալրել հաշիվը',
        answer: '<p>Քարտով, դրամապանակով կամ բանկային փոխանցումով։ Քարտից գումարը հասնում է <b>2–3 րոպեում</b>։</p>',
      },
      {
        id: 'withdraw',
        question: 'Որքա՞ն է տևում գումարի դուրսբերումը',
        answer: '<p>Մեկից երեք աշխատանքային օր՝ կախված բանկից։</p>',
      },
    ],
  },
  appUsageQuestions: {
    ru: [
      {
        id: 'changePin',
        question: 'Как сменить PIN-код?',
        answer: '<p>Выйдите из приложения в профиле и войдите снова: вы зададите новый PIN-код.</p>',
      },
      {
        id: 'hideBalance',
        question: 'Как скрыть баланс?',
        answer: '<p>Нажмите на глаз рядом с суммой счёта.</p>',
      },
    ],
    en: [
      {
        id: 'changePin',
        question: 'How do I change my PIN?',
        answer: '<p>Log out in your profile and log in again: you will set a new PIN.</p>',
      },
      {
        id: 'hideBalance',
        question: 'How do I hide my balance?',
        answer: '<p>Tap the eye beside the account’s amount.</p>',
      },
    ],
    hy: [
      {
        id: 'changePin',
        question: 'Ինչպե՞ս փոխել PIN կոդը',
        answer: '<p>Դուրս եկեք պրոֆիլից և նորից մուտք գործեք. կսահմանեք նոր PIN կոդ։</p>',
      },
      {
        id: 'hideBalance',
        question: 'Ինչպե՞ս թաքցնել մնացորդը',
        answer: '<p>Սեղմեք հաշվի գումարի կողքի աչքի նշանը։</p>',
      },
    ],
  },
  syncQuestions: {
    ru: [
      {
        id: 'whatIsSync',
        question: 'Что такое синхронизация портфеля?',
        answer: '<p>Сделки, которые приводят состав вашего портфеля к составу стратегии.</p>',
      },
    ],
    en: [
      {
        id: 'whatIsSync',
        question: 'What is portfolio synchronization?',
        answer: '<p>The trades that bring your portfolio in line with the strategy.</p>',
      },
    ],
    hy: [
      {
        id: 'whatIsSync',
        question: 'Ի՞նչ է պորտֆելի համաժամեցումը',
        answer: '<p>Գործարքներ, որոնք ձեր պորտֆելը համապատասխանեցնում են ռազմավարությանը։</p>',
      },
    ],
  },
  algorithmQuestions: {
    ru: [
      {
        id: 'whatIsBenchmark',
        question: 'Что такое бенчмарк?',
        answer: '<p>Индекс, с которым сравнивают доходность стратегии.</p>',
      },
      {
        id: 'whatIsDrawdown',
        question: 'Что такое просадка?',
        answer: '<p>Наибольшее снижение стоимости портфеля от прежнего максимума.</p>',
      },
    ],
    en: [
      {
        id: 'whatIsBenchmark',
        question: 'What is a benchmark?',
        answer: '<p>The index that a strategy’s return is compared with.</p>',
      },
      {
        id: 'whatIsDrawdown',
        question: 'What is a drawdown?',
        answer: '<p>The largest fall of a portfolio’s value from an earlier peak.</p>',
      },
    ],
    hy: [
      {
        id: 'whatIsBenchmark',
        question: 'Ի՞նչ է բենչմարքը',
        answer: '<p>Ինդեքս, որի հետ համեմատվում է ռազմավարության եկամտաբերությունը։</p>',
      },
      {
        id: 'whatIsDrawdown',
        question: 'Ի՞նչ է նվազումը',
        answer: '<p>Պորտֆելի արժեքի ամենամեծ անկումը նախկին առավելագույնից։</p>',
      },
    ],
  },
};
