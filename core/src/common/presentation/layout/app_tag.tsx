import styles from './app_tag.module.css';

interface AppTagProps {
  text: string;
  backgroundColor?: string;
  textColor?: string;
}

export function AppTag({ text, backgroundColor, textColor }: AppTagProps) {
  return (
    <span className={styles.tag} style={{ backgroundColor, color: textColor }}>
      {text}
    </span>
  );
}
