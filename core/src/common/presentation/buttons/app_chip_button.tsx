import { AppTextButton, type AppTextButtonProps } from './app_text_button';

interface AppChipButtonProps extends AppTextButtonProps {
  isSelected: boolean;
}

/** One of several choices in a row. */
export function AppChipButton({ isSelected, style, ...button }: AppChipButtonProps) {
  return (
    <AppTextButton
      {...button}
      isSelected={isSelected}
      style={{
        padding: 'calc(4 * var(--h)) calc(16 * var(--h))',
        borderRadius: 40,
        background: isSelected ? 'var(--surface-selected)' : 'var(--surface-default)',
        color: 'var(--text-primary)',
        font: 'var(--caption)',
        whiteSpace: 'nowrap',
        ...style,
      }}
    />
  );
}
