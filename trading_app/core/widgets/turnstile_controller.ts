import { secretText, text, value } from '~/platform/fields';
import { record } from '~/platform/record';
import { Cubit } from '~/platform/state_holder';

class TurnstileState extends record('TurnstileState', {
  token: secretText(),
  /** Shown under the check. */
  error: text(),
  /** Grows with every fresh check that a screen asks for. */
  generation: value(0),
}) {
  get hasToken(): boolean {
    return Boolean(this.token);
  }
}

/**
 * Stands between a screen and its captcha. A token is good for one request:
 *
 *     const token = captcha.takeToken();
 *     if (token !== null) cubit.submit(token);
 */
export class TurnstileController extends Cubit<TurnstileState> {
  constructor() {
    super(new TurnstileState());
  }

  /** Begins a fresh check. */
  reset(): void {
    this.emit(new TurnstileState({ generation: this.state.generation + 1 }));
  }

  /** Hands out the token, if there is one, and begins a fresh check for the next. */
  takeToken(): string | null {
    const { token } = this.state;
    if (token) this.reset();
    return token || null;
  }

  /** Call this when the server refuses the token: shows the message, and begins a fresh check. */
  markRejected(message: string | null): void {
    this.reset();
    this.setError(message);
  }

  /** Called by the `TurnstileView`, as is `setError`. */
  setToken(token: string | null): void {
    this.change({ token });
  }

  setError(error: string | null): void {
    this.change({ error });
  }
}
