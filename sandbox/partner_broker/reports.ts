import { json, type RoutesFor } from '../backend.ts';
import { pdf } from '../pdf.ts';
import type { Client } from '../world/client.ts';
import { dateOf, daysAgo } from '../world/dates.ts';

/** "202612" for a month, "20261230" for a day. */
function reportDates(timeRange: string | null): string[] {
  const isMonthly = timeRange === 'monthly';
  return Array.from({ length: isMonthly ? 12 : 30 }, (_, index) => {
    const date = dateOf(daysAgo((index + 1) * (isMonthly ? 30.44 : 1))).replaceAll('-', '');
    return isMonthly ? date.slice(0, 6) : date;
  });
}

export const reportRoutes: RoutesFor<Client> = {
  'GET /client/v1.0/agreements/:number/reports': ({ url }) =>
    json({ list: reportDates(url.searchParams.get('timeRange')) }),

  'GET /client/v1.0/agreements/:number/report/united/:date/action/download/pdf': ({ params }) =>
    pdf(`Report ${params.date} of agreement ${params.number}`),

  'GET /client/v1.0/clients/:client/get-tax-report-list': () => {
    const year = new Date().getFullYear();
    return json([year - 1, year - 2]);
  },

  'GET /client/v1.0/clients/:client/get-tax-report': ({ url }) => pdf(`Taxes of ${url.searchParams.get('year')}`),
};
