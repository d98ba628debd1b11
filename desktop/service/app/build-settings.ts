// What the maker sets when a version is built. A development run has none of it.
type BuildSetting = string | undefined;

export const CLOUD_ADDRESS: BuildSetting = import.meta.env.VITE_CLOUD_ADDRESS;

export const UPDATE_FEED: BuildSetting = import.meta.env.VITE_UPDATE_FEED;
// The public half of the key that signs updates: Ed25519, as Base64 of its SPKI form.
export const UPDATE_KEY: BuildSetting = import.meta.env.VITE_UPDATE_KEY;

export const DOWNLOAD_PAGE_URL: BuildSetting = import.meta.env.VITE_DOWNLOAD_PAGE_URL;
export const MAC_DOWNLOAD_URL: BuildSetting = import.meta.env.VITE_MAC_DOWNLOAD_URL;
