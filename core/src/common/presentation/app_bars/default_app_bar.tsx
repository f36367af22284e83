import type { CSSProperties, ReactNode } from 'react';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { useRouter } from '~/platform/router/router_view';
import styles from './default_app_bar.module.css';

interface DefaultAppBarProps {
  title?: string;
  titleStyle?: CSSProperties;
  /** Stands in place of the back button. */
  leading?: ReactNode;
  showBackButton?: boolean;
  actions?: ReactNode;
}

/** The bar of a page that was opened from another one. */
export function DefaultAppBar({ title, titleStyle, leading, showBackButton = true, actions }: DefaultAppBarProps) {
  const router = useRouter();
  return (
    <header className={styles.bar}>
      <div className={styles.leading}>
        {showBackButton && (leading ?? <AppIconButton.back onPressed={() => void router.maybePop()} />)}
      </div>
      {title ? (
        <h1 className={styles.title} style={titleStyle}>
          {title}
        </h1>
      ) : (
        <span />
      )}
      <div className={styles.actions}>{actions}</div>
    </header>
  );
}
