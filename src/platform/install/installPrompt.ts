import { createInstallPrompt } from "./createInstallPrompt";

/** The browser makes its offer once, soon after the page has loaded: this listens from the start. */
export const installPrompt = createInstallPrompt(window);
