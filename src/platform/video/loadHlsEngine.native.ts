/** Devices play streams by themselves. */
export const loadHlsEngine = async () => {};
