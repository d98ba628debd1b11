/*
 * Renders the badge for each order channel and checks its picture, its name and the lookup of logo
 * files.
 */
import '@screens/i18n/start';
import { ORDER_CHANNELS } from '@shared/domain/vocabulary/enumerations';
import { cleanup, render, screen } from '@testing-library/react';
import { afterEach, expect, test } from 'vitest';
import { brandLogoUrl } from './brand-logo';
import { ChannelBadge } from './channel-badge';

afterEach(cleanup);

test.each(ORDER_CHANNELS)('%s has a sign of its own', (channel) => {
  // Both the glyph and the image of a mark are optional to the type checker, so only this test
  // notices a channel that has neither.
  const { container } = render(<ChannelBadge channel={channel} />);
  expect(container.querySelector('img, svg')).not.toBeNull();
});

test('the badge names the channel and the brand, and a channel without a logo file has none', () => {
  render(<ChannelBadge channel="TRENDYOL" brand="Köz Dürüm" size={28} />);
  expect(screen.getByRole('img', { name: 'Trendyol · Köz Dürüm' }).title).toBe('Trendyol · Köz Dürüm');
  expect(brandLogoUrl('WHATSAPP')).toContain('svg');
  expect(brandLogoUrl('PHONE')).toBeNull();
});
