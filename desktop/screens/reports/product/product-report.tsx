export { default as ProductReport } from '@screens/kit/not-built-yet';
