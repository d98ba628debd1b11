// Keys with which a browser opens something of its own: a window, its settings, its search bar.
export function refuseBrowserKeys() {}
