import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { notices, showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { loadAtNextChance } from '~/platform/lifecycle';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { useLatest } from '~/platform/use_latest';
import { useLongReturn } from '~/platform/use_long_return';
import { WebView } from '~/platform/web_view';
import type { Helpdesk } from '~/trading_app/modules/support/data/repository/support_repository';
import { SupportChatCubit } from '~/trading_app/modules/support/presentation/chat/cubit/support_chat_cubit';
import { attachmentHook, SupportChatFileHandler } from './support_chat_file_handler';
import styles from './support_chat_screen.module.css';

const script = `${attachmentHook}; app.call(JSON.stringify(['onLoaded']));`;

function ChatScreen({ helpdesk }: { helpdesk: Helpdesk }) {
  const messages = useMessages();
  const cubit = useHolder(() => new SupportChatCubit(helpdesk));
  const { link, error, isOpeningFile } = useStateOf(cubit);
  const [isLoading, setLoading] = useState(true);
  const hasNotice = useLatest(notices, () => notices.value.length > 0);
  useReaction(cubit, ({ attachmentError }) => attachmentError, showOverlayError);
  useLongReturn(() => cubit.retry());

  function mayOpen(url: string): boolean {
    const isFile = SupportChatFileHandler.isFileUrl(url);
    if (isFile) void cubit.openFile({ url });
    return !isFile;
  }
  function failToOpen() {
    cubit.fail(messages.connectionError);
    loadAtNextChance();
  }
  const handlers = {
    onLoaded: () => setLoading(false),
    openChatAttachment: (url: unknown, name: unknown) => void cubit.openFile({ url: String(url), name: String(name) }),
  };

  return (
    <AppScaffold
      appBar={
        <DefaultAppBar title={link === null ? undefined : messages.support} actions={isOpeningFile && <AppLoader />} />
      }
      isDocked={false}
    >
      <div className={`${styles.page} ${hasNotice ? styles.short : ''}`}>
        {error === null && link !== null && (
          <WebView
            url={link}
            script={script}
            mayOpen={mayOpen}
            onFailed={failToOpen}
            onOffered={(file) => void cubit.openFile(file)}
            handlers={handlers}
          />
        )}
        {error !== null && (
          <p className={styles.cover} role="alert">
            {error || messages.errorOccurred}
          </p>
        )}
        {error === null && isLoading && (
          <div className={styles.cover}>
            <AppLoader />
          </div>
        )}
      </div>
    </AppScaffold>
  );
}

/** The chat with the home broker's support. */
export const VelkorSupportScreen = () => <ChatScreen helpdesk="helpdesk" />;

/** The chat with the partner broker's support. */
export const SupportChatScreen = () => <ChatScreen helpdesk="brisolHelpdesk" />;
