import { useRouter } from '~/platform/router/router_view';
import { useProvided, useStateOf } from '~/platform/use_holder';
import { DataLoadErrorView } from '~/trading_app/core/widgets/status_views';
import { OpenAccountCubit } from '~/trading_app/modules/open_account/presentation/cubits/open_account_cubit';
import { OpenAccountStepFrame } from './open_account_step_frame';

/** Stands in for a step until there is something to sign. */
export function AwaitedOperation({ onRefresh }: { onRefresh: () => void }) {
  const router = useRouter();
  const isLoading = useStateOf(useProvided(OpenAccountCubit), (state) => state.isLoading);
  if (isLoading) return <OpenAccountStepFrame isLoading button={null} />;
  return <DataLoadErrorView onRefresh={onRefresh} onBack={() => void router.maybePop()} />;
}
