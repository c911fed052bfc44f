/** Fetches what a page needs for a broadcast or a converted film, ahead of its address. */
export const loadHlsEngine = () => import("hls.js");
