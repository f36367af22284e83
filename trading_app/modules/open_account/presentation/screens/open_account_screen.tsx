import { type ComponentType, useEffect } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { askQuestion } from '~/core/src/common/presentation/sheets/question_dialog';
import type { PageRouter } from '~/platform/router/page_router';
import { useRouter } from '~/platform/router/router_view';
import { useProvided, useReaction, useStateOf } from '~/platform/use_holder';
import type { UserAccountModel } from '~/trading_app/modules/home/data/models/user_account/user_account_model';
import { LeadConfirmations } from '~/trading_app/modules/open_account/domain/lead_confirmations';
import { OpenAccountCubit } from '~/trading_app/modules/open_account/presentation/cubits/open_account_cubit';
import type { OpenAccountStep } from '~/trading_app/modules/open_account/presentation/cubits/open_account_state';
import { BrokerContractStepView } from '~/trading_app/modules/open_account/presentation/steps/broker_contract_step_view';
import { CodeStepView } from '~/trading_app/modules/open_account/presentation/steps/code_step_view';
import { ConfirmationStepView } from '~/trading_app/modules/open_account/presentation/steps/confirmation_step_view';
import { ContactStepView } from '~/trading_app/modules/open_account/presentation/steps/contact_step_view';
import { EdoStepView } from '~/trading_app/modules/open_account/presentation/steps/edo_step_view';
import { GovernmentServiceStepView } from '~/trading_app/modules/open_account/presentation/steps/government_service_step_view';
import { IncorrectStepView } from '~/trading_app/modules/open_account/presentation/steps/incorrect_step_view';
import { OfferStepView } from '~/trading_app/modules/open_account/presentation/steps/offer_step_view';
import { OpenAccountStepFrame } from '~/trading_app/modules/open_account/presentation/steps/open_account_step_frame';
import { PersonalConfirmStepView } from '~/trading_app/modules/open_account/presentation/steps/personal_confirm_step_view';
import { PersonalDataStepView } from '~/trading_app/modules/open_account/presentation/steps/personal_data_step_view';
import { ReviewInformationStepView } from '~/trading_app/modules/open_account/presentation/steps/review_information_step_view';
import {
  NavBarRoute,
  OpenAccountEdoOtpRoute,
  OpenAccountPasswordOtpRoute,
  ResultRoute,
} from '~/trading_app/navigation/routes';

const views: Readonly<Record<OpenAccountStep, ComponentType>> = {
  contact: ContactStepView,
  confirmation: ConfirmationStepView,
  governmentService: GovernmentServiceStepView,
  incorrect: IncorrectStepView,
  personalData: PersonalDataStepView,
  personalConfirm: PersonalConfirmStepView,
  offer: OfferStepView,
  edo: EdoStepView,
  reviewInformation: ReviewInformationStepView,
  brokerContract: BrokerContractStepView,
  code: CodeStepView,
};

/** Shows the current step. Going back leaves the whole opening. */
export function OpenAccountV2Screen({ userAccount = null }: { userAccount?: UserAccountModel | null }) {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useProvided(OpenAccountCubit);
  const { step, initialLoading } = useStateOf(cubit);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the account that the page opens with
  useEffect(() => void cubit.setUser(userAccount), [cubit]);

  async function askResidency() {
    const answer = await askQuestion(
      {
        text: messages.areYouRussianCitizen,
        answers: { yes: messages.yes, no: messages.no },
        ids: {
          yes: 'open_account_screen_citizenship_modal_yes_button',
          no: 'open_account_screen_citizenship_modal_no_button',
        },
      },
      { isDismissible: false },
    );
    if (answer === 'no') void router.pop();
  }

  function confirmRegistration() {
    const { uid, password } = cubit.state;
    const onRegistered = (login: string) => void cubit.successPassword(login);
    const confirmation = new LeadConfirmations(uid).registration(password ?? '', onRegistered);
    const onConfirmed = (otp: PageRouter) => void otp.pop();
    void router.push(OpenAccountPasswordOtpRoute({ confirmation, codeLength: 5, onConfirmed }));
  }

  function confirmDocumentExchange() {
    const page = OpenAccountEdoOtpRoute({
      confirmation: new LeadConfirmations(cubit.state.uid).documentExchange(),
      codeLength: 5,
      onConfirmed: (otp) => {
        cubit.nextPage();
        void cubit.createReviewDocuments();
        void otp.pop();
      },
    });
    void router.push(page);
  }

  function leave() {
    const result = ResultRoute({
      status: 'fail',
      title: messages.error,
      subtitle: messages.cannotContinueApplication,
      defaultButtonTitle: messages.confirm,
      onDefaultButtonPressed: (page) => void page.navigate(NavBarRoute()),
    });
    void router.replace(result);
  }

  useReaction(
    cubit,
    ({ status }) => status !== 'initial' && status,
    (status) => {
      if (status === 'showIsResident') void askResidency();
      if (status === 'showPasswordOtp') confirmRegistration();
      if (status === 'showEdoOtp') confirmDocumentExchange();
      if (status === 'errorWebGovernment') leave();
    },
  );
  useReaction(cubit, ({ error }) => error, showOverlayError);
  // The next step has its button in the same place: the second tap of a double tap would press it.
  useReaction(
    cubit,
    ({ step, isLoading, governmentPath }) => !isLoading && `${step} ${governmentPath}`,
    () => router.blockTaps(),
  );

  if (initialLoading) return <OpenAccountStepFrame isLoading button={null} />;
  const View = views[step];
  return <View />;
}
