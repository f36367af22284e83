import { VelkorSymbolLogo } from '~/trading_app/modules/market/common/velkor_symbol_logo';
import type { BuildPickModel } from '~/trading_app/quenna_invest/modules/market/forecasts/data/models/kestor_models';
import { ForecastsDeckHelpers } from './forecasts_deck_helpers';

interface PickLogoProps {
  pick: BuildPickModel;
  /** A newer logo than that of the pick. */
  logo?: string | null | undefined;
  size?: string;
}

export function PickLogo({ pick, logo, size = '44px' }: PickLogoProps) {
  return (
    <VelkorSymbolLogo
      imageUrl={ForecastsDeckHelpers.resolveKestorLogoUrl(logo ?? pick.logo)}
      name={pick.symbol || '?'}
      size={size}
      borderRadius="12px"
    />
  );
}
