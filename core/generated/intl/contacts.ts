/** The addresses and numbers that messages contain, in one place for every language. */
export const contacts = {
  clientCabinet: 'cabinet.orvane.example',
  brokerSite: 'https://www.orvane.example',
  brokerDocuments: 'https://docs.orvane.example',
  partnerBankSite: 'https://www.marvex.example',
  supportPhone: '+374 10 000000',
  supportEmail: 'support@velkor.example',
};
