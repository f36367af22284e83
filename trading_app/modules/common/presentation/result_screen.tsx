import { type ReactNode, useEffect } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { assetImage } from '~/core/src/common/config/assets/picture';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { haptics } from '~/platform/haptics';
import type { PageRouter } from '~/platform/router/page_router';
import { ReadFirst } from '~/platform/router/read_first';
import { useRouter, useStay } from '~/platform/router/router_view';
import { Step } from '~/platform/router/step';
import { IllustratedMessage } from '~/trading_app/core/widgets/illustrated_message';
import styles from './result_screen.module.css';

type ResultStatusEnum = 'success' | 'fail' | 'alert' | 'timeout';

const looks = {
  success: { picture: 'success_new', background: 'success', button: 'light', feel: haptics.success },
  fail: { picture: 'fail', background: 'error', button: 'light', feel: haptics.alert },
  alert: { picture: 'alertIcon', background: 'alert', button: 'primary', feel: null },
  timeout: { picture: 'clock', background: 'timeout', button: 'primary', feel: null },
} as const;

export interface ResultScreenProps {
  /** Whether the phone's back button may leave the page. */
  canPop?: boolean;
  status?: ResultStatusEnum;
  title?: string;
  subtitle?: string;
  /** Stands under the texts. */
  child?: ReactNode;
  /** Stand in place of the default button. Like its handler, they are given this page's router. */
  buttons?: (router: PageRouter) => ReactNode;
  onDefaultButtonPressed?: (router: PageRouter) => void;
  defaultButtonTitle?: string;
}

/** The result at the end of a flow. It never closes itself: its buttons do. */
export function ResultScreen({
  canPop = true,
  status,
  title,
  subtitle,
  child,
  buttons,
  onDefaultButtonPressed,
  defaultButtonTitle,
}: ResultScreenProps) {
  const messages = useMessages();
  const router = useRouter();
  const look = status && looks[status];
  useStay(!canPop);
  useEffect(() => look?.feel?.(), [look]);
  const background = look && assetImage(`assets/images/velkor_${look.background}_bg.svg`);
  return (
    // Some results take the place of a page's last step.
    <Step name={title} className={styles.screen} style={{ backgroundImage: background }}>
      <IllustratedMessage picture={look?.picture} title={title} text={subtitle}>
        {child && <div className={styles.child}>{child}</div>}
      </IllustratedMessage>
      <ReadFirst>
        {buttons?.(router) ??
          (onDefaultButtonPressed && (
            <AppButton
              text={defaultButtonTitle ?? messages.next}
              look={look?.button ?? 'primary'}
              onPressed={() => onDefaultButtonPressed(router)}
            />
          ))}
      </ReadFirst>
    </Step>
  );
}
