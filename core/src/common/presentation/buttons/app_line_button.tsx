import type { CSSProperties, ReactNode } from 'react';
import { Picture } from '~/core/src/common/config/assets/picture';
import styles from './app_line_button.module.css';
import { ButtonWrapper } from './button_wrapper';

type BoxStyle = Pick<
  CSSProperties,
  'alignItems' | 'backgroundColor' | 'backgroundImage' | 'border' | 'borderLeft' | 'borderRadius' | 'padding'
>;

interface AppLineButtonProps extends BoxStyle {
  title?: ReactNode;
  titleStyle?: CSSProperties;
  /** Stand under the title. */
  subtitles?: ReactNode;
  leading?: ReactNode;
  /** Stands at the end. */
  icon?: ReactNode;
  /** Without it the row takes no taps. */
  onPressed?: (() => void) | undefined;
  /** For one of several choices: whether it is the chosen one. */
  isSelected?: boolean;
  /** 1 cuts the title with an ellipsis; it wraps freely otherwise. */
  maxLines?: 1;
  id?: string;
}

/** A row across the screen that reacts as a whole. */
export function AppLineButton({
  title,
  titleStyle,
  subtitles,
  leading,
  icon,
  onPressed,
  isSelected,
  maxLines,
  id,
  ...boxStyle
}: AppLineButtonProps) {
  return (
    <ButtonWrapper id={id} className={styles.row} style={boxStyle} onTap={onPressed} isSelected={isSelected}>
      {leading}
      <span className={styles.texts}>
        <span className={maxLines === 1 ? styles.oneLine : undefined} style={titleStyle}>
          {title}
        </span>
        {subtitles}
      </span>
      {icon}
    </ButtonWrapper>
  );
}

function Chevron({ color = 'var(--text-tertiary)' }: { color?: string | undefined }) {
  const size = { width: 'calc(16 * var(--w))', height: 'calc(16 * var(--h))' };
  return <Picture path="assets/icons/keyboard_arrow_right.svg" color={color} {...size} />;
}

interface LeadedProps extends AppLineButtonProps {
  /** Stands in a small box at the beginning. */
  leading: ReactNode;
  backgroundLeadingColor?: string;
  leadingPadding?: string;
  leadingWidth?: string;
}

AppLineButton.leaded = function LeadedLineButton({
  leading,
  backgroundLeadingColor,
  leadingPadding,
  leadingWidth,
  ...row
}: LeadedProps) {
  const boxStyle = { backgroundColor: backgroundLeadingColor, padding: leadingPadding, width: leadingWidth };
  return (
    <AppLineButton
      {...row}
      leading={
        <span className={styles.leading} style={boxStyle}>
          {leading}
        </span>
      }
    />
  );
};

interface LeadedAndArrowedProps extends Omit<LeadedProps, 'icon' | 'leadingWidth'> {
  iconColor?: string;
}

AppLineButton.leadedAndArrowed = function LeadedAndArrowedLineButton({ iconColor, ...row }: LeadedAndArrowedProps) {
  return <AppLineButton.leaded {...row} leadingWidth="calc(40 * var(--h))" icon={<Chevron color={iconColor} />} />;
};

interface ArrowedProps extends Omit<AppLineButtonProps, 'icon'> {
  iconColor?: string;
}

AppLineButton.arrowed = function ArrowedLineButton({ iconColor, ...row }: ArrowedProps) {
  return <AppLineButton {...row} icon={<Chevron color={iconColor} />} />;
};
