import { useMessages } from '~/core/generated/l10n';
import { CardStrip } from './card_strip';
import { VelkorBannerCard } from './velkor_banner_card';

/** In Russian for everybody. */
const banners = [
  { title: 'Веб-терминал VELKOR.INVEST', subtitle: 'Платформы для инвесторов любого уровня' },
  { title: 'Инвестиции в 2026', subtitle: 'Устойчивый рост выручки и высокий потенциал' },
];

export function BannersView() {
  return (
    <CardStrip caption={useMessages().velkorTrendingNow}>
      {banners.map((banner) => (
        <VelkorBannerCard key={banner.title} {...banner} />
      ))}
    </CardStrip>
  );
}
