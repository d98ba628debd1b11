export { default as TableReport } from '@screens/kit/not-built-yet';
