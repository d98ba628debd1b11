import type { Server as HttpServer } from 'node:http';
import { type DesktopEvent, SOCKET_NAMESPACES } from '@shared/domain/push/events';
import { Server } from 'socket.io';
import { inOwnForm } from './free-choices';
import type { Sessions } from './sessions';

// What the cloud tells the tills of a restaurant by itself.
export function openPushFeed(server: HttpServer, sessions: Sessions) {
  const sockets = new Server(server, { serveClient: false, transports: ['websocket'] });
  const desktops = sockets.of(SOCKET_NAMESPACES.desktop);

  const feed = {
    refusesLogins: false,
    // Nothing is sent at all while this is on.
    isSilent: false,
    lateMs: 0,

    // Tests may send any payload, also nonsense.
    push(restaurantId: string, event: DesktopEvent, payload?: unknown) {
      if (feed.isSilent) return;
      const sent = payload === undefined ? payload : inOwnForm(JSON.stringify(payload));
      setTimeout(() => desktops.to(restaurantId).emit(event, sent), feed.lateMs);
    },
    connections: () => desktops.sockets.size,
    // The cloud itself ends every connection, after which a till's client does not come back on its own.
    cut: () => void desktops.disconnectSockets(true),
    close: () => sockets.close(),
  };

  desktops.use((socket, next) => {
    const identity = sessions.who(String(socket.handshake.auth.token));
    if (!identity || feed.refusesLogins) return next(new Error('unauthorized'));
    socket.join(identity.restaurantId);
    const expiry = setTimeout(() => socket.disconnect(true), identity.exp * 1000 - Date.now());
    socket.on('disconnect', () => clearTimeout(expiry));
    next();
  });
  return feed;
}
