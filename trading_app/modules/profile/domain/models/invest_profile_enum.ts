import { CoreL10n } from '~/core/generated/l10n';

/** How much risk an investor takes, with the picture and the description that go with it. */
export type InvestProfileEnum = 'agressive' | 'conservative' | 'professional' | 'rational';

export const InvestProfileEnum = {
  /** The partner broker names the types in the client's language. Any other name counts as a professional's. */
  fromString(investorType: string | null): InvestProfileEnum {
    const { conservative, rational, aggressive } = CoreL10n.current;
    if (investorType === conservative) return 'conservative';
    if (investorType === rational) return 'rational';
    return investorType === aggressive ? 'agressive' : 'professional';
  },

  getDescription(profile: InvestProfileEnum): string {
    const messages = CoreL10n.current;
    return {
      agressive: messages.veryHighRiskForHighReturn,
      conservative: messages.youAimForSlightlyHigherReturnsWithLowRisk,
      professional: messages.unlimitedReturnsFullRisk,
      rational: messages.returns4To10PercentAboveDeposits,
    }[profile];
  },

  getImage: (profile: InvestProfileEnum): string => `assets/illustrations/${profile}.svg`,
};
