/*
 * Describes a window in one line for the notes, such as: pencere görünür odakta 1520x860@200,90.
 */
import type { ShellWindow } from '@shell/shell';

export function windowState(window: ShellWindow | null): string {
  if (!window) return 'pencere yok';
  const { visible, minimized, focused, bounds } = window.state;
  const flags = [visible ? 'görünür' : 'gizli', minimized && 'küçük', focused && 'odakta'].filter(Boolean);
  return `pencere ${flags.join(' ')} ${bounds.width}x${bounds.height}@${bounds.x},${bounds.y}`;
}
