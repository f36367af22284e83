import { locator } from '~/platform/locator';
import { AuthApiService } from '~/trading_app/core/network/api_services/auth_api_service';
import { BrisolApiService } from '~/trading_app/core/network/api_services/brisol_api_service';
import { CabinApiService } from '~/trading_app/core/network/api_services/cabin_api_service';
import { KestorApiService } from '~/trading_app/core/network/api_services/kestor_api_service';
import { OrvaneApiService } from '~/trading_app/core/network/api_services/orvane_api_service';
import { PayanywayApiService } from '~/trading_app/core/network/api_services/payanyway_api_service';
import { TambloApiService } from '~/trading_app/core/network/api_services/tamblo_api_service';
import * as clients from '~/trading_app/core/network/http_clients';

/** All backends but the home broker's client API, which `core/` registers. */
export function registerApiServices(): void {
  locator.lazySingleton(AuthApiService, () => new AuthApiService(clients.createAuthHttpClient()));
  locator.lazySingleton(BrisolApiService, () => new BrisolApiService(clients.createBrisolHttpClient()));
  locator.lazySingleton(PayanywayApiService, () => new PayanywayApiService(clients.createPayanywayHttpClient()));
  locator.lazySingleton(CabinApiService, () => new CabinApiService(clients.createCabinApiClient()));
  locator.lazySingleton(OrvaneApiService, () => new OrvaneApiService(clients.createOrvaneApiClient()));
  locator.lazySingleton(TambloApiService, () => new TambloApiService(clients.createTambloApiClient()));
  locator.lazySingleton(KestorApiService, () => new KestorApiService(clients.createKestorApiClient()));
}
