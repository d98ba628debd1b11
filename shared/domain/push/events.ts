/**
 * Names the socket namespace for desktops and the events sent to them. Code refers to the keys
 * while the values are the event names themselves, and DesktopEvent is derived from those values,
 * so a new entry extends the type too.
 */
export const SOCKET_NAMESPACES = { desktop: '/desktop' } as const;

// What the cloud tells a restaurant's desktops. The feed knows which record each payload must satisfy.
export const SOCKET_EVENTS = {
  desktop: {
    orderCreated: 'order.created',
    orderUpdated: 'order.updated',
    courierLocation: 'courier.location',
    dispatchChanged: 'dispatch.changed',
    staffAlert: 'staff.alert',
    integrationAlert: 'integration.alert',
    callIncoming: 'call.incoming',
    callUpdated: 'call.updated',
    printRequested: 'print.requested',
    whatsappMessage: 'whatsapp.message',
    whatsappConversation: 'whatsapp.conversation',
    whatsappAccount: 'whatsapp.account',
    branchChanged: 'branch.changed',
    fiscalChanged: 'fiscal.changed',
    reservationsChanged: 'reservations.changed',
    tableRequest: 'table.request',
    kitchenReady: 'kitchen.ready',
    menuChanged: 'menu.changed',
  },
} as const;

/**
 * Relies on the `as const` above; without it this would widen to string and accept any name.
 */
export type DesktopEvent = (typeof SOCKET_EVENTS.desktop)[keyof typeof SOCKET_EVENTS.desktop];
