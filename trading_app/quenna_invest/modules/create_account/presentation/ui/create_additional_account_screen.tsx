import { useState } from 'react';
import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppCheckboxButton } from '~/core/src/common/presentation/buttons/app_checkbox_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { showOverlayError } from '~/core/src/common/presentation/overlays/notices';
import { ReadFirst } from '~/platform/router/read_first';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useReaction, useStateOf } from '~/platform/use_holder';
import { useLoadingOverlay } from '~/trading_app/core/widgets/loading_overlay';
import { showNewAccount } from '~/trading_app/modules/create_account/presentation/show_new_account';
import { VelkorCreateAccountCubit } from '~/trading_app/quenna_invest/modules/create_account/presentation/cubit/velkor_create_account_cubit';
import { showUnanswered } from '~/trading_app/quenna_invest/modules/money/show_end';
import styles from './create_additional_account_screen.module.css';

interface CreateAdditionalAccountScreenProps {
  /** Called on success, in place of opening the page that reports it. */
  onSuccess?: () => void;
}

/** Opens one more portfolio for someone who has one. */
export function CreateAdditionalAccountScreen({ onSuccess }: CreateAdditionalAccountScreenProps) {
  const messages = useMessages();
  const router = useRouter();
  const cubit = useHolder(() => new VelkorCreateAccountCubit());
  const [isConfirmed, setConfirmed] = useState(false);
  useLoadingOverlay(useStateOf(cubit, ({ isLoading }) => isLoading));
  useReaction(
    cubit,
    ({ isSuccess }) => isSuccess,
    () => (onSuccess ? onSuccess() : showNewAccount(router)),
  );
  useReaction(
    cubit,
    ({ isUnanswered }) => isUnanswered,
    () => showUnanswered(router, { accountId: null }),
  );
  useReaction(cubit, ({ error }) => error, showOverlayError);
  return (
    <AppScaffold
      appBar={<DefaultAppBar title={messages.createAdditionalPortfolio} />}
      bottomButton={
        <ReadFirst>
          <AppButton text={messages.createPortfolio} onPressed={isConfirmed ? () => void cubit.create() : undefined} />
        </ReadFirst>
      }
    >
      <div className={styles.content}>
        <h2 className={styles.conditions}>{messages.additionalPortfolioConditions}</h2>
        <p className={styles.explanation}>{messages.afterCreationConditions}</p>
        <div className={styles.confirmation}>
          <AppCheckboxButton value={isConfirmed} onChanged={setConfirmed} label={messages.additionalPortfolioConfirm} />
        </div>
      </div>
    </AppScaffold>
  );
}
