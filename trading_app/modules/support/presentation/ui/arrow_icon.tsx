import { Picture } from '~/core/src/common/config/assets/picture';

interface ArrowIconProps {
  color: 'green' | 'pink' | 'orange' | 'blue';
}

/** An arrow in the colour of its section. */
export function ArrowIcon({ color }: ArrowIconProps) {
  return <Picture path={`assets/icons/arrow_${color}.svg`} width="32px" height="32px" />;
}
