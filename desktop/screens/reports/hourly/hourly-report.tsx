export { default as HourlyReport } from '@screens/kit/not-built-yet';
