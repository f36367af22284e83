import { CoreL10n } from '~/core/generated/l10n';
import type { UserModel } from '~/core/src/common/data/models/user/user_model';
import { sl, UseCase } from '~/platform/locator';
import { settings } from '~/platform/settings';
import { type Helpdesk, SupportRepository } from '~/trading_app/modules/support/data/repository/support_repository';

/** Where a helpdesk has its pages in the client's language. */
const places: Readonly<Record<Helpdesk, () => string>> = {
  helpdesk: () => (CoreL10n.locale === 'hy' ? 'arm' : CoreL10n.locale),
  brisolHelpdesk: () => 'chat/ru',
};

/** Opens a client's chat with support, and answers with the address of its page. Null where the helpdesk gives none. */
export class GetChatSessionUseCase extends UseCase {
  private readonly repository = sl(SupportRepository);

  async execute(helpdesk: Helpdesk, { email, firstName, mobilePhone }: UserModel): Promise<string | null> {
    const visitor = { email: email ?? '', name: firstName ?? '', phone: String(mobilePhone ?? '') };
    const id = await this.repository.getSessionId(helpdesk, visitor);
    if (id === null) return null;
    return `${settings()[helpdesk]?.url}/${places[helpdesk]()}/omnichannel/chat/?id=${encodeURIComponent(id)}`;
  }
}
