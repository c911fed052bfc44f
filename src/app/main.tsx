/*
 * Starts the web app: settles the address, applies the remembered theme, draws the root and then
 * sees to the offline files.
 */
import "../ui/theme/fonts.css";
import "../ui/theme/keyframes.css";
import "../platform/install/installPrompt";
import { createRoot } from "react-dom/client";
import { pathLinkAddress } from "../navigation/routes/addresses";
import { applyRememberedTheme } from "../ui/theme/applyTheme";
import { AppRoot } from "./AppRoot";
import { keepFilesOffline } from "./keepFilesOffline";

/**
 * The folder of the page: /web/index.html gives /web/.
 */
const base = new URL(".", document.baseURI).pathname;
const moved = pathLinkAddress(location, base);
// Done before the first drawing, so the app starts from the new address. Replacing adds no entry
// to the history.
if (moved) history.replaceState(history.state, "", moved);

applyRememberedTheme();
createRoot(document.getElementById("root") as HTMLElement).render(<AppRoot />);
keepFilesOffline();
