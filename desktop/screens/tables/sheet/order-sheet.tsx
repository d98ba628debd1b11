import type { ShowToast } from '@screens/base/show-toast';
import NotBuiltYet from '@screens/kit/not-built-yet';
import type { TableService } from '../service/table-service';

export type OrderSheetProps = { service: TableService; showToast: ShowToast };

// The bill of one table, and the round that is being taken.
export const OrderSheet = (_: OrderSheetProps) => <NotBuiltYet />;
