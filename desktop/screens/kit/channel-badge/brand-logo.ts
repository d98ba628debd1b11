// A picture in `brand/` that bears a channel's name, as in "WHATSAPP.svg", is that channel's logo.
const BRAND_LOGOS = import.meta.glob<string>('../../brand/*.{png,svg}', {
  eager: true,
  query: '?url',
  import: 'default',
});

const logos = new Map(
  Object.entries(BRAND_LOGOS).map(([path, url]) => [/([A-Z_]+)\.\w+$/.exec(path)?.[1], url]),
);

export const brandLogoUrl = (channel: string) => logos.get(channel) ?? null;
