/** A tapped notification, for the state holders that react to it. */
export abstract class PushTapEvent {
  abstract readonly action: string;
}

export class ShowSymbolTap extends PushTapEvent {
  readonly action = 'showSymbol';
}

export class ShowAccountTap extends PushTapEvent {
  readonly action = 'showAccount';

  constructor(readonly accountId: string) {
    super();
  }
}

export class AgreementCreatedTap extends PushTapEvent {
  readonly action = 'agreementCreated';

  constructor(
    readonly agreement: string | null,
    readonly agreementId: string | null,
  ) {
    super();
  }
}

export class ShowCommentTap extends PushTapEvent {
  readonly action = 'showComment';
}

export class PortfolioForciblyStoppedTap extends PushTapEvent {
  readonly action = 'portfolioForciblyStopped';
}

export class ServiceChangedTap extends PushTapEvent {
  readonly action = 'serviceChanged';
}

export class ShowAdviceTap extends PushTapEvent {
  readonly action = 'showAdvice';
}

/** A message that arrived while the app is in use. */
export abstract class PushReceiveEvent {
  abstract readonly action: string;
}

export class ShowConversionReceive extends PushReceiveEvent {
  readonly action = 'showConversion';
}

export class AgreementCreatedReceive extends PushReceiveEvent {
  readonly action = 'agreementCreated';
}
