import { useMessages } from '~/core/generated/l10n';
import { CardStrip } from './card_strip';
import { VelkorBannerCard } from './velkor_banner_card';

export function BannersView() {
  const messages = useMessages();
  return (
    <CardStrip caption={messages.velkorTrendingNow}>
      <VelkorBannerCard title={messages.velkorBannerTerminalTitle} subtitle={messages.velkorBannerTerminalSubtitle} />
      <VelkorBannerCard title={messages.velkorBannerInvestingTitle} subtitle={messages.velkorBannerInvestingSubtitle} />
    </CardStrip>
  );
}
