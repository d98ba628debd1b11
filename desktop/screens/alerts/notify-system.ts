// Reaches staff who work in another window. Silent: the screens make their own sound.
export async function notifySystem(title: string, body: string) {
  if (document.hasFocus() && !document.hidden) return;
  if (!('Notification' in window)) return;
  try {
    const isUndecided = Notification.permission === 'default';
    const permission = isUndecided ? await Notification.requestPermission() : Notification.permission;
    if (permission === 'granted') new Notification(title, { body, silent: true });
  } catch (error) {
    console.warn('[notify] system notification failed', error);
  }
}
