import { Picture } from '~/core/src/common/config/assets/picture';

/** Stands at the beginning of a field that searches. */
export function SearchIcon() {
  return <Picture path="assets/icons/search.svg" color="var(--text-tertiary)" width="20px" height="20px" />;
}
