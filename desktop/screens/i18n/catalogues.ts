// Both languages at once, for checks and tests; the program loads English only when it is asked for.
export { en } from './en';
export { tr } from './tr';
