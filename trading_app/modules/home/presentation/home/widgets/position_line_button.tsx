import type { ComponentProps } from 'react';
import type { PositionModel } from '~/core/src/common/data/models/account/position_model';
import { AppLineButton } from '~/core/src/common/presentation/buttons/app_line_button';
import { InstrumentLogo } from '~/trading_app/modules/market/common/instrument_logo';

interface PositionLineButtonProps
  extends Pick<ComponentProps<typeof AppLineButton>, 'title' | 'subtitles' | 'icon' | 'onPressed'> {
  position: PositionModel;
}

/** The row of a position in a card, with the instrument's logo or a sign for its kind. */
export function PositionLineButton({ position: { image, securityType, symbolName }, ...row }: PositionLineButtonProps) {
  return (
    <AppLineButton
      {...row}
      backgroundColor="transparent"
      leading={<InstrumentLogo image={image} type={securityType} name={symbolName} />}
    />
  );
}
