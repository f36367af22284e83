import type { Backend } from './backend.ts';
import { pdf } from './pdf.ts';

/** The home broker's public site, with the documents that the app shows from there. */
export const brokerSite: Backend = {
  'GET /wp-content/uploads/2025/06/ARM_Broker-rules-19.06.2025-signed.pdf': () => pdf('Rules of brokerage'),
};
