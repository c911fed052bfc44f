import "../platform/completeLanguage";
import "../ui/theme/fonts.css";
import "../ui/theme/page.css";
import "../platform/install/installPrompt";
import { pathLinkAddress } from "../navigation/routes/addresses";
import { parseRoute } from "../navigation/routes/parseRoute";
import { fetchAccountScreens, fetchBrowseScreens } from "./screenChunks";
import { startSource } from "./startSource";
import { loadFeatureViews } from "./wiring/features";

const base = new URL(".", document.baseURI).pathname;
const moved = pathLinkAddress(location, base);
if (moved) history.replaceState(history.state, "", moved);

if (parseRoute(location.hash).name !== "home") fetchBrowseScreens();

// The server answers while the browser still reads the larger part of the code, which draws the app.
void startSource().then(({ source }) => fetchAccountScreens(source));
void loadFeatureViews();
void import("./drawApp").then(({ drawApp }) => drawApp());
