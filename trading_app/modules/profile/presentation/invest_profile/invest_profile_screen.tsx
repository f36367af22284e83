import { useMessages } from '~/core/generated/l10n';
import { DefaultAppBar } from '~/core/src/common/presentation/app_bars/default_app_bar';
import { AppButton } from '~/core/src/common/presentation/buttons/app_button';
import { AppScaffold } from '~/core/src/common/presentation/layout/app_scaffold';
import { useRouter } from '~/platform/router/router_view';
import { useHolder, useStateOf } from '~/platform/use_holder';
import { LoadingPage } from '~/trading_app/core/widgets/status_views';
import { WarningBanner } from '~/trading_app/core/widgets/warning_banner';
import { InvestQuestionsRoute } from '~/trading_app/navigation/routes';
import { InvestAssetCard } from './invest_asset_card';
import styles from './invest_profile.module.css';
import { InvestProfileBloc } from './invest_profile_bloc';

/** What the partner broker offers to each type of investor, and a button to the questionnaire. */
export function InvestProfileScreen() {
  const messages = useMessages();
  const router = useRouter();
  const bloc = useHolder(() => new InvestProfileBloc());
  const { status, assets, prepared } = useStateOf(bloc);
  if (status === 'loading' && assets.length === 0) return <LoadingPage title={messages.investmentProfile} />;
  const open = () => void router.push(InvestQuestionsRoute({ bloc }));
  return (
    <AppScaffold
      appBar={<DefaultAppBar title={messages.investmentProfile} />}
      bottomButton={<AppButton text={messages.fillOutForm} onPressed={prepared ? open : undefined} />}
    >
      <div className={styles.page}>
        <h2 className={styles.heading}>{messages.investmentProfileDefinition}</h2>
        <p className={styles.text}>{messages.pleaseAnswerProfileQuestions}</p>
        {assets.map((asset, index) => (
          <InvestAssetCard key={`${asset.id ?? index}`} asset={asset} showHeader />
        ))}
        <WarningBanner text={messages.formRequiredForAdvisoryService} />
      </div>
    </AppScaffold>
  );
}
