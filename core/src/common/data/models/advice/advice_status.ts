import { CoreL10n } from '~/core/generated/l10n';
import { wireEnum } from '~/platform/wire_enum';

export const AdviceStatusEnum = wireEnum('AdviceStatusEnum', {
  unknown: 'Unknown',
  active: 'Active',
  canceled: 'Canceled',
  error: 'Error',
  filled: 'Filled',
  partialFill: 'PartialFill',
  pendingCancel: 'PendingCancel',
  staged: 'Staged',
  submitted: 'Submitted',
  pending: 'Pending',
  accepted: 'Accepted',
  declined: 'Declined',
  expired: 'Expired',
  awaiting: 'Awaiting',
});
export type AdviceStatusEnum = keyof typeof AdviceStatusEnum.members;

/** The groups of the list of advices, in the order in which they are offered. */
export const AdviceFilterEnum = { values: ['newest', 'active', 'done', 'expired', 'cancelled'] } as const;
export type AdviceFilterEnum = (typeof AdviceFilterEnum.values)[number];

export const filterByStatus: Readonly<Record<AdviceStatusEnum, AdviceFilterEnum | null>> = {
  unknown: null,
  active: 'active',
  canceled: 'cancelled',
  error: 'cancelled',
  filled: 'done',
  partialFill: 'active',
  pendingCancel: 'cancelled',
  staged: 'active',
  submitted: 'active',
  pending: 'newest',
  accepted: 'active',
  declined: 'cancelled',
  expired: 'expired',
  awaiting: null,
};

export const XAdviceStatusEnum = {
  isActive: (status: AdviceStatusEnum): boolean => filterByStatus[status] === 'active',

  localizedName(status: AdviceStatusEnum): string {
    const messages = CoreL10n.current;
    if (status === AdviceStatusEnum.active) return messages.nOrderStatusActive(1);
    return status === AdviceStatusEnum.awaiting ? messages.waiting : messages[status];
  },
};

export const XAdviceFilter = {
  localizedName(filter: AdviceFilterEnum): string {
    const messages = CoreL10n.current;
    const names: Readonly<Record<AdviceFilterEnum, string>> = {
      newest: messages.newest,
      active: messages.nOrderStatusActive(2),
      done: messages.nOrderStatusFilled(2),
      expired: messages.nOrderStatusExpired(2),
      cancelled: messages.nOrderStatusDeclined(2),
    };
    return names[filter];
  },
};
