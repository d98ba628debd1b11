/*
 * Renders the tier table over a real draft held in state, starting from default settings, and
 * follows the keyboard focus while tiers are added.
 */
import '@screens/i18n/start';
import { ZONES_SPEC, type ZonesDraft } from '@core/online-ordering/zones-draft';
import { restaurantSettingsDtoSchema } from '@shared/domain/settings/restaurant-settings';
import { fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { expect, test } from 'vitest';
import { TierTable } from './tier-table';

const settings = restaurantSettingsDtoSchema.parse({});

function Zones() {
  const [draft, setDraft] = useState<ZonesDraft>(ZONES_SPEC.fromSettings(settings));
  return <TierTable draft={draft} readOnly={false} update={setDraft} />;
}

test('staff type on in the tier that they have just added', () => {
  render(<Zones />);
  // The first button stands in the empty card, the second under the table. After each click the
  // focus must be in the new row: tier 1, then tier 2.
  for (const [index, name] of ['Mesafeye göre kademe ekle', 'Kademe ekle'].entries()) {
    fireEvent.click(screen.getByRole('button', { name }));
    expect(document.activeElement).toBe(screen.getByLabelText(`${index + 1}. kademe mesafesi (km)`));
  }
});
