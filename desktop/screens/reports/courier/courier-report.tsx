export { default as CourierReport } from '@screens/kit/not-built-yet';
