// The application has one window and one page. Whatever would open another is handed to the service instead.
export function catchLeaving(leaveFor: (url: string) => void) {
  const absolute = (url: string) =>
    URL.canParse(url, location.href) ? new URL(url, location.href).href : url;

  window.open = (url) => {
    leaveFor(absolute(String(url ?? '')));
    return null;
  };

  const onClick = (event: MouseEvent) => {
    const link = event.composedPath().find((element) => element instanceof HTMLAnchorElement);
    if (event.defaultPrevented || event.button === 2 || !link?.href || link.hasAttribute('download')) return;
    const newWindow = event.button === 1 || event.ctrlKey || event.metaKey || event.shiftKey;
    const stays = !newWindow && !link.target && new URL(link.href).origin === location.origin;
    if (stays) return;
    event.preventDefault();
    leaveFor(link.href);
  };
  window.addEventListener('click', onClick);
  window.addEventListener('auxclick', onClick);
}
