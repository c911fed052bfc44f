/** The demo's page is there to be looked at, not to be kept on the device. */
export const registerServiceWorker = async () => {};
