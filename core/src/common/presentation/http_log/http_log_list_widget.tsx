import { useReducer } from 'react';
import { useMessages } from '~/core/generated/l10n';
import {
  describeExchange,
  hasFailed,
  LogPoolManager,
  type NetOptions,
} from '~/core/src/common/data/network/log_pool_manager';
import { SensitiveLogRedactor } from '~/core/src/common/data/network/sensitive_log_redactor';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { AppTextButton } from '~/core/src/common/presentation/buttons/app_text_button';
import { encodeJson } from '~/platform/json';
import { showModal } from '~/platform/router/modals';
import { floatLogsButton } from './floating_logs_button';
import styles from './http_log_list_widget.module.css';

function HttpLogEntry({ entry, close }: { entry: NetOptions; close: () => void }) {
  return (
    <div className={styles.page}>
      <header className={styles.bar}>
        <AppIconButton.back onPressed={close} />
        <h1 className={styles.title}>{`#${entry.reqOptions.id}`}</h1>
      </header>
      <pre className={styles.details}>{encodeJson(describeExchange(entry), { indent: 2 })}</pre>
    </div>
  );
}

function HttpLogListWidget({ close }: { close: () => void }) {
  const { clear, logger } = useMessages();
  const [, redraw] = useReducer((draws: number) => draws + 1, 0);
  const pool = LogPoolManager.getInstance();
  return (
    <div className={styles.page}>
      <header className={styles.bar}>
        <AppIconButton.back onPressed={close} />
        <h1 className={styles.title}>{logger}</h1>
        <AppTextButton
          text="Float"
          onPressed={() => {
            floatLogsButton(showHttpLog);
            close();
          }}
        />
        <AppTextButton
          text={clear}
          onPressed={() => {
            pool.clear();
            redraw();
          }}
        />
      </header>
      <ul className={styles.list}>
        {[...pool.logMap.values()].reverse().map((entry) => {
          const { reqOptions, resOptions } = entry;
          return (
            <li key={reqOptions.id}>
              <button
                type="button"
                className={`${styles.entry} ${hasFailed(entry) ? styles.failed : ''}`}
                onClick={() => showModal((_isOpen, leave) => <HttpLogEntry entry={entry} close={leave} />)}
              >
                <span className={styles.url}>{SensitiveLogRedactor.redactUrl(reqOptions.url)}</span>
                <span className={styles.facts}>
                  {`#${reqOptions.id} · ${resOptions?.statusCode ?? '—'} · `}
                  {`${reqOptions.requestTime.toIso().slice(11, 19)} · ${resOptions?.duration ?? '—'} ms`}
                </span>
              </button>
            </li>
          );
        })}
      </ul>
    </div>
  );
}

/** Opens the list of captured exchanges over whatever is shown. */
export function showHttpLog(): void {
  void showModal((_isOpen, close) => <HttpLogListWidget close={close} />);
}
