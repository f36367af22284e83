import { useMessages } from '~/core/generated/l10n';
import { AppTextField } from '~/core/src/common/presentation/fields/app_text_field';
import { closeKeyboard } from '~/core/src/common/presentation/fields/text_editing';
import { AppMasks } from '~/core/src/common/presentation/formatters/app_masks';
import { writeNumber } from '~/core/src/common/presentation/formatters/phone_regions';
import { XString } from '~/core/src/extensions/string_extension';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { CodeRequestPage } from '~/trading_app/modules/authorization/presentation/code_request/code_request_page';
import type { CreatePasswordRouteArgs } from '~/trading_app/modules/authorization/presentation/create_password/create_password_bloc';
import { CreatePasswordRoute } from '~/trading_app/navigation/routes';
import { PasswordRecoveryBloc } from './password_recovery_bloc';

interface PasswordRecoveryScreenProps extends Pick<CreatePasswordRouteArgs, 'onChanged'> {
  phone?: string;
}

/** Confirms the phone before a new password is chosen. Signed-in clients cannot enter another number. */
export function PasswordRecoveryScreen({ phone: known = '', onChanged }: PasswordRecoveryScreenProps) {
  const messages = useMessages();
  const isSignedIn = onChanged !== undefined;
  const own = isSignedIn ? writeNumber(XString.extractDigits(known)) : null;
  const bloc = useHolder(() => new PasswordRecoveryBloc(own ?? AppMasks.phoneFormatter.maskText(known)));
  const { phone, status } = useStateOf(bloc);
  return (
    <CodeRequestPage
      bloc={bloc}
      title={isSignedIn ? messages.changePassword : messages.passwordRecovery}
      subtitle={isSignedIn ? messages.codeWillBeSentToYourNumber : messages.enterYourPhoneToResetCurrentPassword}
      nextPage={() => (given) =>
        CreatePasswordRoute({ ...given, purpose: 'recovery', ...(onChanged && { onChanged }) })
      }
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
          enabled={status !== 'loading' && !isSignedIn}
          onEditingComplete={submit ?? closeKeyboard}
        />
      )}
    </CodeRequestPage>
  );
}
