import NotBuiltYet from '@screens/kit/not-built-yet';
import type { ReportTabProps } from '../report-tab-props';

export default function DeliveryHeat(_: ReportTabProps) {
  return <NotBuiltYet />;
}
