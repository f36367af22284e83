import type { ReactNode } from 'react';
import type { KestorResearchModel } from '~/core/src/common/data/models/research/kestor_research_model';
import { AppLoader } from '~/core/src/common/presentation/loaders/app_loader';
import { useStateOf } from '~/platform/use_holder';
import type { VelkorAssetDetailsCubit } from '~/trading_app/quenna_invest/modules/market/asset_details/cubit/velkor_asset_details_cubit';
import tab from './asset_tab.module.css';

interface ResearchedProps {
  cubit: VelkorAssetDetailsCubit;
  /** What stands there for an instrument without research. */
  otherwise: ReactNode;
  children: (research: KestorResearchModel) => ReactNode;
}

/** Draws `children` once the research has come, or `otherwise` where there is none. */
export function Researched({ cubit, otherwise, children }: ResearchedProps) {
  const { research, isResolved } = useStateOf(cubit, ({ research, isResearchResolved }) => ({
    research,
    isResolved: isResearchResolved,
  }));
  if (research !== null) return children(research);
  return <div className={tab.centre}>{isResolved ? otherwise : <AppLoader />}</div>;
}
