import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { Picture } from '~/core/src/common/config/assets/picture';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { useBack, useRouter } from '~/platform/router/router_view';
import { Step } from '~/platform/router/step';
import type { LaunchAppBloc } from '~/trading_app/modules/launch_application/presentation/launch_app_bloc';
import styles from './onboarding_screen.module.css';

/** Introduces the product in four pages, which change by the button alone. */
export function OnboardingScreen({ bloc }: { bloc: LaunchAppBloc }) {
  const messages = useMessages();
  const router = useRouter();
  const [index, setIndex] = useState(0);
  const pages = [
    [messages.velkorOnboardingTitle1, messages.velkorOnboardingSubtitle1],
    [messages.velkorOnboardingTitle2, messages.velkorOnboardingSubtitle2],
    [messages.velkorOnboardingTitle3, messages.velkorOnboardingSubtitle3],
    [messages.quickStart, messages.velkorOnboardingSubtitle4],
  ] as const;
  const isLast = index === pages.length - 1;

  async function leave() {
    await router.pop();
    bloc.onboardingLeft();
  }

  async function finish() {
    await router.pop();
    await bloc.onboardingSeen();
  }

  useBack(() => void (isLast && leave()));
  return (
    <div className={styles.screen}>
      <div className={styles.pages} style={{ transform: `translateX(${-100 * index}%)` }}>
        {pages.map(([title, subtitle], page) => (
          <Step key={title} name={index} className={styles.page} inert={page !== index}>
            <Picture path={`assets/images/velkor_onboarding_${page + 1}.svg`} width="100%" height="100%" />
            <div className={styles.texts}>
              <h1 className={styles.title}>{title}</h1>
              <p className={styles.subtitle}>{subtitle}</p>
            </div>
          </Step>
        ))}
      </div>
      <div
        className={styles.progress}
        role="progressbar"
        aria-label={pages[index]?.[0]}
        aria-valuemin={1}
        aria-valuemax={pages.length}
        aria-valuenow={index + 1}
      >
        {pages.map(([title], page) => (
          <span key={title} className={page === index ? styles.current : ''} />
        ))}
      </div>
      <div className={styles.button}>
        <AppButton
          text={isLast ? messages.start : messages.next}
          look="light"
          onPressed={() => (isLast ? void finish() : setIndex(index + 1))}
        />
      </div>
    </div>
  );
}
