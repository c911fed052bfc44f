export const ADMIN_TABS = ["overview", "live", "metrics", "settings", "setup"];

const EXTENSION = "ext:";

/** The admin tab that an extension of the server brings. */
export const extensionTab = (id: string) => EXTENSION + id;

export const REQUESTS_ADMIN_TAB = extensionTab("sources-requests");

export const extensionOf = (tab: string) => (tab.startsWith(EXTENSION) ? tab.slice(EXTENSION.length) : "");
