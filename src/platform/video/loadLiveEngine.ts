/** Fetches what a page needs for a broadcast, while the server still tunes in. */
export const loadLiveEngine = () => import("hls.js");
