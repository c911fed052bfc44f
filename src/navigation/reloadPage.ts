import { page } from "../platform/page";

/** Starts the app anew in a page; an installed app has nothing to reload. */
export const reloadPage = () => page.location?.reload();
