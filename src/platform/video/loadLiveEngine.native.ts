/** Devices play broadcasts by themselves. */
export const loadLiveEngine = async () => {};
