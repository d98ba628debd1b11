/*
 * Draws a square sign for an order's channel and names it, with the brand if there is one, for
 * screen readers and as a tooltip. A logo file comes first, then the drawn platform mark, then a
 * glyph on a bordered ground.
 */
import { channelSourceLabel } from '@core/board/sign-names';
import type { OrderChannel } from '@shared/domain/vocabulary/enumerations';
import { useTranslation } from 'react-i18next';
import { classes } from '../classes';
import { brandLogoUrl } from './brand-logo';
import { CHANNEL_MARKS } from './channel-marks';

const GLYPH_SHARE = 0.55;

type ChannelBadgeProps = {
  channel: OrderChannel;
  size?: number;
  // The name under which the restaurant sells on the order's platform.
  brand?: string | null;
};

// Tells at a glance where an order came from.
export function ChannelBadge({ channel, size = 40, brand = null }: ChannelBadgeProps) {
  const { t } = useTranslation();
  const label = channelSourceLabel(t(`channel.${channel}`), brand);
  const { glyph: Glyph, color, image } = CHANNEL_MARKS[channel];
  // A logo file added for a channel replaces its drawn mark with no change here; the channel's
  // colour stays behind it.
  const picture = brandLogoUrl(channel) ?? image;
  // At the default size of 40 the glyph is 22 pixels wide.
  const glyphSize = Math.round(size * GLYPH_SHARE);
  return (
    <span
      role="img"
      aria-label={label}
      title={label}
      style={{ width: size, height: size, background: color }}
      className={classes(
        'inline-grid shrink-0 place-items-center overflow-clip rounded-[24%]',
        !picture && 'border bg-wash',
      )}
    >
      {picture && <img src={picture} alt="" width={size} height={size} />}
      {!picture && Glyph && (
        <Glyph aria-hidden style={{ width: glyphSize, height: glyphSize, strokeWidth: 2.25 }} />
      )}
    </span>
  );
}
