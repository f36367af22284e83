import { useEffect, useEffectEvent, useState } from 'react';
import template from '~/assets/turnstile/index.html?raw';
import { CoreL10n, useMessages } from '~/core/generated/l10n';
import { AppTextButton } from '~/core/src/common/presentation/buttons/app_text_button';
import { closeKeyboard } from '~/core/src/common/presentation/fields/text_editing';
import { ErrorText } from '~/core/src/common/presentation/layout/error_text';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { settings } from '~/platform/settings';
import { useStateOf } from '~/platform/use_holder';
import { WebView } from '~/platform/web_view';
import type { TurnstileController } from './turnstile_controller';
import styles from './turnstile_view.module.css';

const READY_WITHIN = 10_000;

/** Tells the captcha service what the check is for. */
type TurnstileAction = 'login' | 'register-phone';

interface TurnstileViewProps {
  /** Empty until the screen knows it. */
  siteKey: string;
  action: TurnstileAction;
  controller: TurnstileController;
}

/** A text as a string literal for a script inside a page. */
function quoted(text: string): string {
  return `'${JSON.stringify(text).slice(1, -1).replaceAll("'", "\\'").replaceAll('<', '\\u003c')}'`;
}

function renderCall(siteKey: string, action: TurnstileAction): string {
  const language = CoreL10n.locale === 'ru' ? 'ru' : 'en';
  return `renderTurnstile(${[siteKey, language, action].map(quoted).join(', ')})`;
}

/** Our own page, which loads the service's script. */
function pageText(): string {
  const { scriptUrl, framesUrl } = settings().captcha;
  return template.replace('{{scriptUrl}}', new URL(scriptUrl).href).replace('{{framesUrl}}', new URL(framesUrl).origin);
}

/** Whether the captcha's page may open an address: it may open the service's own alone. */
export function mayOpen(address: string): boolean {
  const { host, origin } = new URL(address);
  const { siteUrl, framesUrl } = settings().captcha;
  return host === '' || [siteUrl, framesUrl].some((url) => new URL(url).origin === origin);
}

/** The captcha. While the controller has a token, the screen enables the button that the captcha guards. */
export function TurnstileView({ siteKey, action, controller }: TurnstileViewProps) {
  const generation = useStateOf(controller, (state) => state.generation);
  const [{ attempt, patience }, setAttempt] = useState({ attempt: 0, patience: READY_WITHIN });

  function retry(patience: number) {
    controller.setToken(null);
    setAttempt(({ attempt }) => ({ attempt: attempt + 1, patience }));
  }

  if (siteKey === '') {
    return (
      <div className={styles.strip}>
        <AppLoader />
      </div>
    );
  }
  return (
    <Check
      key={`${generation} ${attempt}`}
      script={renderCall(siteKey, action)}
      patience={patience}
      controller={controller}
      onRetry={retry}
    />
  );
}

interface CheckProps {
  script: string;
  /** How long it may take to show the check, in milliseconds. */
  patience: number;
  controller: TurnstileController;
  onRetry: (patience: number) => void;
}

/** One attempt, from the loading of the page to its end. */
function Check({ script, patience, controller, onRetry }: CheckProps) {
  const { turnstileLoadFailed, velkorForecastsRetry } = useMessages();
  const error = useStateOf(controller, (state) => state.error);
  const [status, setStatus] = useState<'waiting' | 'ready' | 'failed' | 'late'>('waiting');

  function end(status: 'failed' | 'late') {
    controller.setToken(null);
    setStatus(status);
  }

  const giveUp = useEffectEvent(() => end('late'));
  useEffect(() => {
    if (status !== 'waiting') return;
    const timer = setTimeout(giveUp, patience);
    return () => clearTimeout(timer);
  }, [status, patience]);

  // A tap on the check moves the focus into its page, but leaves the keyboard open.
  useEffect(() => {
    addEventListener('blur', closeKeyboard);
    return () => removeEventListener('blur', closeKeyboard);
  }, []);

  if (status === 'failed' || status === 'late') {
    return (
      <div className={styles.failed}>
        <ErrorText text={turnstileLoadFailed} style={{ font: 'inherit' }} />
        <AppTextButton
          text={velkorForecastsRetry}
          style={{ font: 'var(--body-default-strong)' }}
          // On a slow network, the check would never come in the same time.
          onPressed={() => onRetry(status === 'late' ? patience + READY_WITHIN : patience)}
        />
      </div>
    );
  }

  const handlers = {
    onReady: () => setStatus('ready'),
    onSuccess(given: unknown = '') {
      const token = String(given);
      if (token === '') {
        end('failed');
        return;
      }
      controller.setToken(token);
      controller.setError(null);
    },
    onError: () => end('failed'),
    onExpired: () => onRetry(patience),
  };
  return (
    <>
      <div className={styles.strip}>
        {status === 'waiting' && <AppLoader />}
        <div className={`${styles.page} ${status === 'ready' ? styles.ready : ''}`}>
          <WebView
            url={settings().captcha.siteUrl}
            html={pageText()}
            script={script}
            mayOpen={mayOpen}
            handlers={handlers}
          />
        </div>
      </div>
      <ErrorText text={error} style={{ marginTop: 'calc(8 * var(--h))', font: 'inherit' }} />
    </>
  );
}
