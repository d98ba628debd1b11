export { default as SummaryReport } from '@screens/kit/not-built-yet';
