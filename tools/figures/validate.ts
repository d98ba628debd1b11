import { orderDtoSchema } from '@shared/domain/orders/order';

// What the yardstick for validated order records calls.
export default (value: unknown) => orderDtoSchema.parse(value);
