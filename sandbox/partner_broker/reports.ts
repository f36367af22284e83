import { json, type RoutesFor } from '../backend.ts';
import { pdf } from '../pdf.ts';
import type { Client } from '../world/client.ts';
import { dateOf, daysAgo } from '../world/dates.ts';

/** "202612" for a month, "20261230" for a day, the oldest first. */
function reportDates(timeRange: string | null): string[] {
  const days = Array.from({ length: 365 }, (_, index) => dateOf(daysAgo(365 - index)).replaceAll('-', ''));
  return timeRange === 'monthly' ? [...new Set(days.map((day) => day.slice(0, 6)))] : days.slice(-30);
}

export const reportRoutes: RoutesFor<Client> = {
  'GET /client/v1.0/agreements/:number/reports': ({ url }) =>
    json({ list: reportDates(url.searchParams.get('timeRange')) }),

  'GET /client/v1.0/agreements/:number/report/united/:date/action/download/pdf': ({ params }) =>
    pdf(`Report ${params.date} of agreement ${params.number}`),

  'GET /client/v1.0/clients/:client/get-tax-report-list': () => {
    const year = new Date().getFullYear();
    return json([year - 2, year - 1]);
  },

  'GET /client/v1.0/clients/:client/get-tax-report': ({ url }) => pdf(`Taxes of ${url.searchParams.get('year')}`),
};
