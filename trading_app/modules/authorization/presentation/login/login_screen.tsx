import { useMessages } from '~/core/generated/l10n';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { PhoneTextField } from '~/core/src/common/presentation/fields/phone_text_field';
import { useHolder } from '~/platform/use_holder';
import {
  CodeRequestPage,
  type NextPage,
} from '~/trading_app/modules/authorization/presentation/code_request/code_request_page';
import { CreatePasswordRoute, EnterPasswordRoute } from '~/trading_app/navigation/routes';
import { useEnvironmentPicker } from './environment_picker';
import { LoginBloc } from './login_bloc';

/** Only chooses the subtitle. */
type LoginType = 'enter' | 'register';

/** By the status that answers a right SMS code. */
const nextPages: Readonly<Record<number, NextPage>> = {
  200: (given) => EnterPasswordRoute(given),
  204: (given) => CreatePasswordRoute(given),
  205: (given) => CreatePasswordRoute({ ...given, purpose: 'bankClient' }),
  206: (given) => EnterPasswordRoute({ ...given, purpose: 'onboardingBankClient' }),
};

/** The first step of signing in and of registering: asks for the phone number, and has a code sent to it. */
export function LoginScreen({ loginType = 'enter' }: { loginType?: LoginType }) {
  const messages = useMessages();
  const bloc = useHolder(() => new LoginBloc());
  const onTitleTapped = useEnvironmentPicker();
  return (
    <CodeRequestPage
      bloc={bloc}
      title={
        <ButtonWrapper id="login" onTap={onTitleTapped}>
          {messages.welcome}
        </ButtonWrapper>
      }
      subtitle={loginType === 'enter' ? messages.useYourPhoneToEnter : messages.useYourPhoneToRegister}
      nextPage={(answer) => nextPages[answer]}
    >
      {() => (
        <PhoneTextField
          onPhoneResolved={(phone) => bloc.onPhoneChanged(phone)}
          onPhoneReset={() => bloc.onPhoneChanged()}
        />
      )}
    </CodeRequestPage>
  );
}
