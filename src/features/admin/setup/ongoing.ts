import { createSharedReads } from "../../../lib/createSharedReads";

/** What takes the server minutes, by name and server. It goes on when its page is left, and whoever comes back joins it. */
export const ongoing = createSharedReads<unknown>();
