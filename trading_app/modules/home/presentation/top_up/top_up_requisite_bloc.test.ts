import { expect, it } from 'vitest';
import { AccountModel } from '~/core/src/common/data/models/account/account_model';
import { locator } from '~/platform/locator';
import { settle } from '~/platform/testing/settle';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { PortfolioRequisitesModel } from '~/trading_app/modules/home/data/models/portfolio_requisites/portfolio_requisites_model';
import { TopUpRequisiteBloc } from './top_up_requisite_bloc';

async function load(...found: readonly object[]) {
  const getPortfolioRequisites = async () => found.map((one) => PortfolioRequisitesModel.fromJson(one));
  locator.standIn(BrisolApiService, { getPortfolioRequisites });
  const bloc = new TopUpRequisiteBloc(new AccountModel({ account: 'A1', agreement: 'BR1' }));
  await settle();
  return bloc.state;
}

it('writes the requisites of the account on a known market for banks to read', async () => {
  const RUB = { recipient: 'Brisol | Broker', inn: '77', settlementAccount: '306', paymentPurpose: null };
  const state = await load(
    { portfolio: 'A2', market: 'MOEX', requisites: { RUB: {} } },
    { portfolio: 'A1', requisites: { RUB: {} } },
    { portfolio: 'A1', exchange: 'SPBEX', requisites: { RUB } },
  );
  expect(state.qr).toBe(
    'ST00012|Name=Brisol  Broker|PersonalAcc=306|BankName=|BIC=|CorrespAcc=|PayeeINN=77|KPP=|Purpose=',
  );
});

it('says that an account has no requisites', async () => {
  expect(await load({ portfolio: 'A1', market: 'MOEX', requisites: {} })).toMatchObject({ requisite: null, error: '' });
});
