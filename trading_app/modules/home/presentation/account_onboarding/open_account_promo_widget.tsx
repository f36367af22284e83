import type { PropsWithChildren } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppTextButton } from '~/core/src/common/presentation/buttons/app_text_button';
import styles from './open_account_promo_widget.module.css';

interface OpenAccountPromoWidgetProps {
  onOpenAccount: () => void;
  onHaveAccount: () => void;
}

/** The three steps to investing, with buttons for the first. */
export function OpenAccountPromoWidget({ onOpenAccount, onHaveAccount }: OpenAccountPromoWidgetProps) {
  const messages = useMessages();
  return (
    <section className={styles.card}>
      <div>
        <Picture path="assets/images/line_promo.svg" width="calc(28 * var(--w))" />
      </div>
      <PromoStep title={messages.openAccount} top={24}>
        <div className={styles.buttons}>
          <AppButton text={messages.openAccountButton} onPressed={onOpenAccount} />
          <AppTextButton
            text={messages.i_have_account}
            onPressed={onHaveAccount}
            style={{ width: '100%', paddingInline: 0 }}
          />
        </div>
      </PromoStep>
      <PromoStep title={messages.replenishAccount} top={203} />
      <PromoStep title={messages.startInvesting} top={318} />
    </section>
  );
}

/** Stands beside its mark on the line. */
function PromoStep({ title, top, children }: PropsWithChildren<{ title: string; top: number }>) {
  return (
    <div className={styles.step} style={{ '--mark': top }}>
      <h2 className={styles.title}>{title}</h2>
      {children}
    </div>
  );
}
