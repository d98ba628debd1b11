// On a Mac, printers are reached over the network only.
export const isMac = () => navigator.platform.includes('Mac');
