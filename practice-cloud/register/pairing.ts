/*
 * Pairs a restaurant with a fiscal register, chooses the section it sells under, and undoes the
 * pairing. The state is the object that register keeps for each restaurant; the handlers change it
 * in place and answer with it. Reading the settings is open to whoever may enter, while the other
 * routes ask for the owner. A section can be read or chosen only while a device is paired.
 */
import {
  type FiscalSection,
  fiscalPairInputSchema,
  fiscalSectionInputSchema,
  TOKEN_TERMINAL_RE,
} from '@shared/records/fiscal/fiscal-register';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import type { Restaurant } from '../core/restaurant';
import { register } from './register';

// What every device of the practice service has set up.
const SECTIONS: readonly FiscalSection[] = [
  { sectionNo: 1, name: 'Yiyecek', taxPercent: 1000 },
  { sectionNo: 2, name: 'Alkollü içecek', taxPercent: 2000 },
  { sectionNo: 3, name: 'Gıda paketi', taxPercent: 100 },
];

export function openRegisterPairing({ app, enter, enterAsOwner, accounts, restaurantOf }: Core) {
  // Gives the stored device itself, so the section route can change it through this reference.
  function deviceOf(restaurant: Restaurant) {
    const { device } = register(restaurant);
    if (!device) throw new CloudError(409, 'fiscal.not_paired');
    return device;
  }

  // Goes through the restaurants known to the accounts and leaves out the asking one, so pairing
  // the same terminal again with its own restaurant is allowed.
  const isTaken = (terminalId: string, by: Restaurant) =>
    [...accounts.restaurantNames.keys()].some(
      (id) => id !== by.id && register(restaurantOf(id)).device?.terminalId === terminalId,
    );

  app.get('/fiscal/settings', async (request) => register(enter(request).restaurant));

  app.get('/fiscal/sections', async (request) => {
    // Called only for its check: without a paired device the sections are refused with 409.
    deviceOf(enterAsOwner(request).restaurant);
    return SECTIONS;
  });

  // The code names merchant, branch and terminal.
  app.post('/fiscal/pair', async (request) => {
    const { restaurant } = enterAsOwner(request);
    const { code } = fiscalPairInputSchema.parse(request.body);
    const state = register(restaurant);
    if (!state.available) throw new CloudError(409, 'fiscal.not_configured');
    // 12345_67_AV0000000001 gives merchant 12345, branch 67 and terminal AV0000000001. The default
    // lets a code with too few parts reach the pattern as an empty string, and rest catches a code
    // with too many.
    const [merchantId, branchId, terminalId = '', ...rest] = code.split('_');
    if (!merchantId || !branchId || !TOKEN_TERMINAL_RE.test(terminalId) || rest.length > 0) {
      throw new CloudError(400, 'fiscal.bad_code');
    }
    // The last check before the state changes, so a refused code leaves an earlier pairing in
    // place.
    if (isTaken(terminalId, restaurant)) throw new CloudError(409, 'fiscal.terminal_taken');
    // A fresh pairing starts in the first section, with tax 1000, even if another one was chosen
    // before.
    const { sectionNo, name: sectionName, taxPercent } = SECTIONS[0]!;
    const section = { sectionNo, sectionName, taxPercent };
    const pairedAt = new Date().toISOString();
    state.device = { provider: 'tokenx', merchantId, branchId, terminalId, mode: 0, ...section, pairedAt };
    return state;
  });

  app.patch('/fiscal/section', async (request) => {
    const { restaurant } = enterAsOwner(request);
    const device = deviceOf(restaurant);
    const { sectionNo } = fiscalSectionInputSchema.parse(request.body);
    const section = SECTIONS.find((each) => each.sectionNo === sectionNo);
    if (!section) throw new CloudError(409, 'fiscal.unknown_section');
    // Name and tax are copied along with the number, so the three have to change together.
    // Choosing 2 also sets the tax to 2000.
    Object.assign(device, { sectionNo, sectionName: section.name, taxPercent: section.taxPercent });
    return register(restaurant);
  });

  // Only the device is cleared and `available` stays, so the register can be paired again.
  // Unpairing twice gives the same answer.
  app.delete('/fiscal/pair', async (request) =>
    Object.assign(register(enterAsOwner(request).restaurant), { device: null }),
  );
}
