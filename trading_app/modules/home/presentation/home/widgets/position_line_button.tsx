import type { ComponentProps } from 'react';
import { Picture } from '~/core/src/common/config/assets/picture';
import { XSecureType } from '~/core/src/common/data/enums/security_type';
import type { PositionModel } from '~/core/src/common/data/models/account/position_model';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { VelkorSymbolLogo } from '~/trading_app/quenna_invest/modules/market/common/velkor_symbol_logo';

interface PositionLineButtonProps
  extends Pick<ComponentProps<typeof AppLineButton>, 'title' | 'subtitles' | 'icon' | 'onPressed'> {
  position: PositionModel;
}

/** The row of a position in a card, with the instrument's logo or a sign for its kind. */
export function PositionLineButton({ position: { image, securityType }, ...row }: PositionLineButtonProps) {
  const sign = securityType && <Picture path={XSecureType.getIcon(securityType)} color="black" width="100%" />;
  return (
    <AppLineButton.leaded
      {...row}
      backgroundColor="transparent"
      leading={<VelkorSymbolLogo imageUrl={image} fallback={sign} />}
      leadingPadding="0"
      leadingWidth="calc(40 * var(--h))"
    />
  );
}
