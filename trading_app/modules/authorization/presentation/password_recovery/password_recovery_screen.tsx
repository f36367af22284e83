import { useMessages } from '~/core/generated/l10n';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { closeKeyboard } from '~/core/src/common/presentation/fields/text_editing';
import { AppMasks } from '~/core/src/common/presentation/formatters/app_masks';
import { useHolder, useStateOf } from '~/platform/use_holder';
import {
  CodeRequestPage,
  type NextPage,
} from '~/trading_app/modules/authorization/presentation/code_request/code_request_page';
import { CreatePasswordRoute } from '~/trading_app/navigation/routes';
import { PasswordRecoveryBloc } from './password_recovery_bloc';

const createPassword: NextPage = (given) => CreatePasswordRoute({ ...given, purpose: 'recovery' });

/** For a forgotten password: confirms the phone before a new one is chosen. */
export function PasswordRecoveryScreen({ phone: known = '' }: { phone?: string }) {
  const messages = useMessages();
  const bloc = useHolder(() => new PasswordRecoveryBloc(AppMasks.phoneFormatter.maskText(known)));
  const { phone, status } = useStateOf(bloc);
  return (
    <CodeRequestPage
      bloc={bloc}
      title={messages.passwordRecovery}
      subtitle={messages.enterYourPhoneToResetCurrentPassword}
      nextPage={() => createPassword}
    >
      {(submit) => (
        <AppTextField.withClearAll
          value={phone}
          onChanged={(text) => bloc.onPhoneChanged(text)}
          hintText={messages.phone}
          inputMode="tel"
          autoComplete="tel"
          inputFormatters={[AppMasks.phoneFormatter]}
          clearIconColor="var(--text-tertiary)"
          enabled={status !== 'loading'}
          onEditingComplete={submit ?? closeKeyboard}
        />
      )}
    </CodeRequestPage>
  );
}
