import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { launch } from '~/core/src/common/config/launch';
import { CoreAppStorage } from '~/core/src/common/data/storage/core_app_storage';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import type { BiometricType } from '~/platform/biometrics';
import { sl } from '~/platform/locator';
import { useBack, useRouter } from '~/platform/router/router_view';
import { useHolder } from '~/platform/use_holder';
import { AuthenticateUseCase } from '~/trading_app/modules/authorization/domain/use_cases/authenticate_use_case';
import { OfferView } from '~/trading_app/modules/authorization/presentation/pin_code/offer_view';
import { LifeCycleMixin } from '~/trading_app/modules/home/presentation/home/life_cycle_mixin';
import { NavBarRoute } from '~/trading_app/navigation/routes';

/** Offers to unlock the app by finger or face from now on. */
export function AllowBiometricsScreen({ biometricType }: { biometricType: BiometricType }) {
  const messages = useMessages();
  const router = useRouter();
  const [isAnswered, setAnswered] = useState(false);
  // Asks for the PIN after a long absence: otherwise "Not now" would let in anybody who picks up the phone.
  useHolder(() => new LifeCycleMixin());

  async function answer(isAccepted: boolean) {
    if (isAnswered) return;
    setAnswered(true);
    const isUsed = isAccepted && (await sl(AuthenticateUseCase).execute());
    await launch(sl(CoreAppStorage).setUseBiometrics(isUsed));
    await router.replaceAll([NavBarRoute()]);
  }

  useBack(() => void answer(false));
  const names = { face: messages.faceId, fingerprint: messages.touchId };
  return (
    <OfferView
      appBar={<DefaultAppBar />}
      picture={biometricType === 'face' ? 'ic_face_id' : 'ic_touch_id'}
      title={names[biometricType as keyof typeof names] ?? messages.biometrics}
      text={messages.connectBiometrics}
      buttons={
        <>
          <AppButton text={messages.connect} onPressed={() => void answer(true)} />
          <AppButton text={messages.notNow} look="ghostAccent" onPressed={() => void answer(false)} />
        </>
      }
    />
  );
}
