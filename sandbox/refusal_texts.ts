import { type Texts, textIn } from './languages.ts';

/** Translations of the refusals that clients may read, by the English text in the code. */
const translations: Readonly<Record<string, Omit<Texts, 'en'>>> = {
  'Invalid code': { ru: 'Неверный код', hy: 'Կոդը սխալ է' },
  'Too many attempts. Request a new code': {
    ru: 'Слишком много попыток. Запросите новый код',
    hy: 'Չափազանց շատ փորձեր։ Պահանջեք նոր կոդ',
  },
  'Request a new code': { ru: 'Запросите новый код', hy: 'Պահանջեք նոր կոդ' },
  'Wrong phone number or password': {
    ru: 'Неверный номер телефона или пароль',
    hy: 'Հեռախոսահամարը կամ գաղտնաբառը սխալ է',
  },
  'The password is too short': { ru: 'Пароль слишком короткий', hy: 'Գաղտնաբառը չափազանց կարճ է' },
  'The phone number is registered already': {
    ru: 'Этот номер телефона уже зарегистрирован',
    hy: 'Այս հեռախոսահամարն արդեն գրանցված է',
  },
  'The phone number is not registered': {
    ru: 'Этот номер телефона не зарегистрирован',
    hy: 'Այս հեռախոսահամարը գրանցված չէ',
  },
  'The cabinet does not know this number': { ru: 'Клиента с таким номером нет', hy: 'Այս համարով հաճախորդ չկա' },
  'This is your present password': { ru: 'Это ваш нынешний пароль', hy: 'Սա ձեր ներկայիս գաղտնաբառն է' },
  'Sign in again': { ru: 'Войдите снова', hy: 'Կրկին մուտք գործեք' },
  'There are no accounts to connect': { ru: 'Нет счетов для подключения', hy: 'Միացնելու հաշիվներ չկան' },
  'This is not the password of the app': { ru: 'Это не пароль от приложения', hy: 'Սա հավելվածի գաղտնաբառը չէ' },
  'There is a profile already': { ru: 'Анкета уже создана', hy: 'Հարցաթերթիկն արդեն ստեղծված է' },
  'The document has expired': { ru: 'Срок действия документа истёк', hy: 'Փաստաթղթի ժամկետը լրացել է' },
  'The picture is empty': { ru: 'Снимок пуст', hy: 'Նկարը դատարկ է' },
  'There is no statement for this period': {
    ru: 'За этот период выписки нет',
    hy: 'Այս ժամանակահատվածի համար քաղվածք չկա',
  },
  'Write what it is about': { ru: 'Напишите, о чём ваш вопрос', hy: 'Գրեք, թե ինչի մասին է հարցը' },
  'Start anew': { ru: 'Начните заново', hy: 'Սկսեք նորից' },

  'The strategy takes no new money': {
    ru: 'Стратегия закрыта для новых клиентов',
    hy: 'Ռազմավարությունը փակ է նոր հաճախորդների համար',
  },
  'The strategy needs margin trading': {
    ru: 'Стратегии нужна маржинальная торговля',
    hy: 'Ռազմավարությանն անհրաժեշտ է մարժինալ առևտուր',
  },
  'The account is on another market': { ru: 'Счёт открыт на другом рынке', hy: 'Հաշիվը բացված է այլ շուկայում' },
  'The account follows a strategy already': {
    ru: 'К счёту уже подключена стратегия',
    hy: 'Հաշվին արդեն միացված է ռազմավարություն',
  },
  'The portfolio was stopped before': { ru: 'Портфель уже отключён', hy: 'Պորտֆելն արդեն անջատված է' },
  'The advice was answered before': {
    ru: 'На эту рекомендацию уже ответили',
    hy: 'Այս խորհրդին արդեն պատասխանել են',
  },

  'Answer all questions': { ru: 'Ответьте на все вопросы', hy: 'Պատասխանեք բոլոր հարցերին' },
  'You passed this test': { ru: 'Вы уже прошли этот тест', hy: 'Դուք արդեն անցել եք այս թեստը' },

  'This account cannot trade the instrument': {
    ru: 'На этом счёте инструмент не торгуется',
    hy: 'Այս հաշվին գործիքը հասանելի չէ',
  },
  'The account is not open for trading': { ru: 'Счёт не открыт для торговли', hy: 'Հաշիվը բաց չէ առևտրի համար' },
  'The quantity is not valid': { ru: 'Недопустимое количество', hy: 'Քանակը սխալ է' },
  'The price is not valid': { ru: 'Недопустимая цена', hy: 'Գինը սխալ է' },
  'There is not enough money on the account': { ru: 'На счёте недостаточно денег', hy: 'Հաշվին բավարար գումար չկա' },
  'There are not enough shares': { ru: 'На счёте недостаточно бумаг', hy: 'Հաշվին բավարար արժեթղթեր չկան' },
  'The order is no longer active': { ru: 'Заявка уже не активна', hy: 'Հայտն այլևս ակտիվ չէ' },

  'The amount is not valid': { ru: 'Недопустимая сумма', hy: 'Գումարը սխալ է' },
  'Insufficient funds': { ru: 'Недостаточно средств', hy: 'Միջոցները բավարար չեն' },
  'The bank does not trade these currencies': {
    ru: 'Банк не меняет эти валюты',
    hy: 'Բանկը չի փոխանակում այս արժույթները',
  },
  'There are no transfers between these accounts': {
    ru: 'Между этими счетами нет переводов',
    hy: 'Այս հաշիվների միջև փոխանցումներ չկան',
  },
  'Fill in the name and the account': { ru: 'Укажите получателя и счёт', hy: 'Նշեք ստացողին և հաշիվը' },
};

export function refusalText(culture: string, message: string): string {
  return textIn(culture, { ru: message, hy: message, ...translations[message], en: message });
}
