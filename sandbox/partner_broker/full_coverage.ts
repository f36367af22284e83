import type { OperationKind } from './operation_kind.ts';

const nothing = () => {};

/** Switches off the service that keeps clients from borrowing. */
export const fullCoverageOff: OperationKind<object> = {
  prepare: nothing,
  execute: () => ({
    name: {
      ru: 'Отключение услуги «100% обеспечение»',
      en: 'Switching off “100% Coverage”',
      hy: '«100% ապահովման» անջատում',
    },
    data: { success: true },
    documents: [
      {
        title: { ru: 'Заявление об отключении услуги', en: 'Application', hy: 'Ծառայության անջատման դիմում' },
        body: {
          ru: '<p>Прошу отключить услугу <b>«100% обеспечение»</b>.</p>',
          en: '<p>Please switch off the service <b>“100% Coverage”</b>.</p>',
          hy: '<p>Խնդրում եմ անջատել <b>«100% ապահովում»</b> ծառայությունը։</p>',
        },
      },
    ],
    sign: nothing,
  }),
};
