// Names of companies.
export { platform } from '../tr/platform';
