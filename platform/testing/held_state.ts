import { Cubit } from '../state_holder';

/** Stands in for a state holder: the test says what it holds. */
export class HeldState<S> extends Cubit<S> {
  override emit(state: S): void {
    super.emit(state);
  }
}
