import type { Scenes, Step } from '../scene';

const NEW_ORDER: readonly Step[] = ['Paket & platform', 'Yeni Sipariş'];

// Whoever has two addresses fills most of the pane.
const chooseCustomer: Step = async ({ page, cloud }) => {
  const { name } = cloud.restaurant.customers.find(({ addresses }) => addresses.length === 2)!;
  await page.getByPlaceholder('İsim veya telefon ara…').fill(name);
  await page.getByRole('button', { name }).first().click();
};

const add =
  (product: string): Step =>
  async ({ page }) => {
    await page.getByPlaceholder(/^Ürün ara/).fill(product);
    await page.getByRole('button', { name: product }).first().click();
  };

const ring =
  (phone?: string): Step =>
  async ({ page, cloud }) => {
    const { restaurant } = cloud;
    cloud.calls.ring(restaurant, phone ?? restaurant.customers[0]!.phone);
    await page.getByRole('dialog', { name: 'Gelen Arama' }).waitFor();
  };

export const phoneOrder: Scenes = {
  'phone-order': NEW_ORDER,
  'phone-order-cart': [...NEW_ORDER, chooseCustomer, add('Ayran'), add('Su')],
  'phone-order-new-customer': [...NEW_ORDER, 'Yeni Müşteri', add('Ayran')],
  'phone-order-options': [...NEW_ORDER, add('Adana Dürüm')],
  'phone-order-quick-product': [...NEW_ORDER, '+ Hızlı Ürün Ekle'],
  'phone-order-call-known': ['Paket & platform', ring()],
  'phone-order-call-unknown': ['Paket & platform', ring('0216 444 55 66'), 'Yeni Kayıt'],
};
