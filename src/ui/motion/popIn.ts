import { web } from "../theme/web";

/** How layers appear in a page. Made outside of style sheets, which take no animation that the page names. */
export const popIn = (ms = 160) => web({ animation: `velmoriaPop ${ms}ms ease-out` });
