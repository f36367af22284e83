import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import styles from './bottom_bar.module.css';

interface BottomBarProps {
  activeIndex: number;
  onTapped: (index: number) => void;
}

/** The buttons of the tabs. */
export function BottomBar({ activeIndex, onTapped }: BottomBarProps) {
  const messages = useMessages();
  const items = [
    { id: 'briefcase', icon: 'home', label: messages.velkorHomeTitle },
    { id: 'strategies', icon: 'work', label: messages.velkorPortfoliosNavTitle },
    { id: 'markets', icon: 'insert_chart', label: messages.markets },
    { id: 'support', icon: 'quiz', label: messages.support },
    { id: 'profile', icon: 'person', label: messages.profile },
  ];
  return (
    <nav className={styles.bar}>
      {items.map(({ id, icon, label }, index) => (
        <button
          key={id}
          type="button"
          id={id}
          className={styles.item}
          aria-current={index === activeIndex ? 'page' : undefined}
          onClick={() => onTapped(index)}
        >
          <Picture path={`assets/icons/${icon}.svg`} color="currentcolor" width="24px" height="24px" />
          <span className={styles.label}>{label}</span>
        </button>
      ))}
    </nav>
  );
}
