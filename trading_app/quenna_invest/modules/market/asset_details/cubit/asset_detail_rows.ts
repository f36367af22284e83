import { CoreL10n } from '~/core/generated/l10n';
import { XSecureType } from '~/core/src/common/data/enums/security_type';
import type {
  KestorProfileModel,
  KestorResearchModel,
} from '~/core/src/common/data/models/research/kestor_research_model';
import type { SymbolModel } from '~/core/src/common/data/models/symbol/symbol';
import { realText } from '~/platform/numbers';
import { extractDomain, fallbackText, formatVolume, known } from './asset_formats';

/** A label and its value. */
export interface VelkorAssetDetailRowData {
  readonly label: string;
  /** Also what a tap copies or opens. */
  readonly value: string;
  /** Shown in place of the value. */
  readonly displayValue?: string | null;
  readonly isLink?: boolean;
  readonly isCopyable?: boolean;
  readonly semanticsId?: string;
}

export function mainDetails(symbol: SymbolModel, research: KestorResearchModel | null): VelkorAssetDetailRowData[] {
  const messages = CoreL10n.current;
  const { overview = null, profile = null } = research ?? {};
  const { securityType } = symbol;
  const isin = research?.isin ?? symbol.isin;
  return [
    { label: messages.velkorSecurityLabel, value: fallbackText(overview?.name ?? symbol.symbol) },
    { label: messages.type, value: fallbackText(securityType && XSecureType.getName(securityType)) },
    { label: messages.assetSector, value: fallbackText(overview?.sector ?? profile?.industry ?? null) },
    { label: messages.assetExchangeLabel, value: fallbackText(profile?.exchange ?? overview?.exchange ?? null) },
    {
      label: messages.isin,
      value: fallbackText(isin),
      isCopyable: Boolean(isin?.trim()),
      semanticsId: 'asset_details_screen_isin_copy_button',
    },
  ];
}

export function tradingDetails(symbol: SymbolModel, research: KestorResearchModel | null): VelkorAssetDetailRowData[] {
  const messages = CoreL10n.current;
  const { lotSize, tick, marginCurrency } = symbol;
  return [
    { label: messages.currency, value: fallbackText(research?.profile?.currency ?? marginCurrency) },
    { label: messages.lotSize, value: known(String)(lotSize) },
    { label: messages.priceStep('').trim(), value: known(realText)(tick) },
  ];
}

/** Only pages of the web can be opened. */
const isWebAddress = (address: string) => /^https?:\/\/./i.test(address);

export function companyDetails(profile: KestorProfileModel | null): VelkorAssetDetailRowData[] {
  if (profile === null) return [];
  const messages = CoreL10n.current;
  const website = fallbackText(profile.weburl);
  return [
    { label: messages.assetIndustry, value: fallbackText(profile.industry) },
    { label: messages.assetCeoLabel, value: fallbackText(profile.ceo) },
    { label: messages.assetIpo, value: fallbackText(profile.ipo) },
    { label: messages.assetCountryLabel, value: fallbackText(profile.country) },
    { label: messages.currency, value: fallbackText(profile.currency) },
    { label: messages.assetSharesOutstanding, value: formatVolume(profile.sharesOutstanding) },
    {
      label: messages.assetWebsite,
      value: website,
      displayValue: profile.weburl?.trim() ? extractDomain(website) : null,
      isLink: isWebAddress(website),
    },
  ];
}
