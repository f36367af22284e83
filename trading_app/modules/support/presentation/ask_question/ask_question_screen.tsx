import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { launch } from '~/core/src/common/config/launch';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppCheckboxButton } from '~/core/src/common/presentation/buttons/app_checkbox_button';
import { AppIconButton } from '~/core/src/common/presentation/buttons/app_icon_button';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { PickerField } from '~/core/src/common/presentation/fields/picker_field';
import { AppCard } from '~/core/src/common/presentation/layout/app_card';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { showChoices } from '~/core/src/common/presentation/sheets/choices_sheet';
import { pickImage } from '~/platform/pick_image';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { withLoadingOverlay } from '~/trading_app/core/widgets/loading_overlay';
import { LoadingPage } from '~/trading_app/core/widgets/status_views';
import { ResultRoute } from '~/trading_app/navigation/routes';
import { AskQuestionBloc, TITLE } from './ask_question_bloc';
import styles from './ask_question_screen.module.css';

/** The form for a question to the partner broker's support. */
export function AskQuestionScreen() {
  const messages = useMessages();
  const router = useRouter();
  const bloc = useHolder(() => new AskQuestionBloc());
  const { topics, isLoading, isLoadingButton, selectedTopic, question, toggleDiagnostics } = useStateOf(bloc);

  function tellOfSuccess() {
    const result = ResultRoute({
      canPop: false,
      status: 'success',
      title: messages.yourRequestSent,
      subtitle: messages.awaitEmailResponse,
      defaultButtonTitle: messages.understand,
      onDefaultButtonPressed: (page) => void page.popUntilRoot(),
    });
    void router.push(result);
  }
  useReaction(bloc, ({ success }) => success, tellOfSuccess);
  useReaction(bloc, ({ error }) => error, showOverlayError);

  async function chooseTopic() {
    const choices = topics.map((topic) => ({ value: topic, title: topic.displayName ?? '' }));
    const topic = await showChoices(choices, { isSelected: (one) => one === selectedTopic });
    if (topic !== undefined) bloc.onSelectTopic(topic);
  }
  if (isLoading) return <LoadingPage title={messages.faq} />;
  const canSend = selectedTopic !== null && question !== null;
  return (
    <AppScaffold
      appBar={<DefaultAppBar title={messages.faq} />}
      bottomButton={
        <AppButton
          text={messages.send}
          isLoading={isLoadingButton}
          onPressed={canSend ? () => void bloc.confirm() : undefined}
        />
      }
    >
      <div className={styles.form} inert={isLoadingButton}>
        <h2 className={styles.heading}>{messages.askAQuestion}</h2>
        <PickerField
          value={selectedTopic?.displayName ?? ''}
          hintText={messages.section}
          onTap={() => void chooseTopic()}
        />
        <AppTextField value={TITLE} hintText={messages.topic} readOnly />
        <AppTextField
          value={question ?? ''}
          hintText={messages.describeTheIssue}
          maxLength={3000}
          maxLines={8}
          validationEnabled={false}
          errorText={question === '' ? messages.fillTheField : null}
          onChanged={(text) => bloc.setQuestion(text)}
        />
        <Attachment bloc={bloc} />
        <AppCheckboxButton
          value={toggleDiagnostics}
          label={messages.sendDiagnosticsData}
          style={{ padding: 'calc(8 * var(--h)) 0' }}
          onChanged={() => bloc.toggleDiagnostics()}
        />
      </div>
    </AppScaffold>
  );
}

/** A picture that goes along with the question. */
function Attachment({ bloc }: { bloc: AskQuestionBloc }) {
  const messages = useMessages();
  const file = useStateOf(bloc, (state) => state.file);

  async function choose() {
    await launch(pickImage('gallery', { whileReading: withLoadingOverlay }), {
      resultData: (picture) => picture && bloc.setFile(picture),
      errorData: (error) => bloc.fail(error),
    });
  }
  return (
    <AppCard>
      <div className={styles.attachment}>
        <ButtonWrapper className={styles.file} onTap={() => void choose()}>
          {file?.name ?? <span className={styles.placeholder}>{messages.attachFile}</span>}
        </ButtonWrapper>
        {file === null ? (
          <Picture path="assets/icons/file.svg" color="var(--text-tertiary)" width="24px" height="24px" />
        ) : (
          <AppIconButton
            icon="assets/icons/cancel_fill.svg"
            label={messages.clear}
            color="var(--text-tertiary)"
            onPressed={() => bloc.setFile(null)}
          />
        )}
      </div>
    </AppCard>
  );
}
