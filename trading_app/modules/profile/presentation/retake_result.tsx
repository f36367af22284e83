import { CoreL10n } from '~/core/generated/l10n';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import type { PageRouter } from '~/platform/router/page_router';
import type { RouteValue } from '~/platform/router/route';
import { ProfileRoute, ResultRoute } from '~/trading_app/navigation/routes';

interface Failure {
  title: string;
  /** Why, where that is known. */
  subtitle?: string;
  onRetake: (router: PageRouter) => void;
}

/** The page after a failed test or questionnaire, with a button to answer it again. */
export function retakeResult({ onRetake, ...texts }: Failure): RouteValue {
  const { retakeTest, backToMain } = CoreL10n.current;
  return ResultRoute({
    ...texts,
    canPop: false,
    status: 'fail',
    buttons: (router) => (
      <>
        <AppButton look="light" text={retakeTest} onPressed={() => onRetake(router)} />
        <AppButton look="ghost" text={backToMain} onPressed={() => void router.navigate(ProfileRoute())} />
      </>
    ),
  });
}
