import { useMessages } from '~/core/generated/l10n';
import { assetImage } from '~/core/src/common/config/assets/picture';
import type { StrategyModel } from '~/core/src/common/data/models/strategy/strategy_model';
import { ButtonWrapper } from '~/core/src/common/presentation/buttons/button_wrapper';
import { XNum } from '~/core/src/extensions/num_extension';
import { useRouter } from '~/platform/router/router_view';
import { StrategyDetailRoute } from '~/trading_app/navigation/routes';
import {
  getVelkorHomeStrategyCardBg,
  getVelkorStrategyTag,
} from '~/trading_app/quenna_invest/modules/home/common/velkor_strategy_tag';
import styles from './velkor_home_strategy_card.module.css';

/** A strategy in the strip of the home screen. */
export function VelkorHomeStrategyCard({ strategy }: { strategy: StrategyModel }) {
  const { annualYield, minimumAmount } = useMessages();
  const router = useRouter();
  const { name, apr, minimumInvestment, currency, image } = strategy;
  const background = assetImage(getVelkorHomeStrategyCardBg(getVelkorStrategyTag(strategy)));
  return (
    <ButtonWrapper
      className={styles.card}
      style={{ backgroundImage: background }}
      onTap={() => void router.push(StrategyDetailRoute({ strategy }))}
    >
      <span className={styles.texts}>
        <span className={styles.name}>{name}</span>
        <span className={styles.figures}>
          <Info label={annualYield} value={`${apr ?? 0}%`} valueColor="var(--success-on-container)" />
          <Info label={minimumAmount} value={XNum.moneyFormat(minimumInvestment ?? 0, { currency })} />
        </span>
      </span>
      {image && (
        <img
          key={image}
          className={styles.image}
          src={image}
          alt=""
          onError={({ currentTarget }) => {
            currentTarget.hidden = true;
          }}
        />
      )}
    </ButtonWrapper>
  );
}

/** Each word of the label has its own line. */
function Info({ label, value, valueColor }: { label: string; value: string; valueColor?: string }) {
  return (
    <span className={styles.info}>
      <span className={styles.label}>{label.replaceAll(' ', '\n')}</span>
      <span className={styles.value} style={{ color: valueColor }}>
        {value}
      </span>
    </span>
  );
}
