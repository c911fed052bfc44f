import type { Plugin } from "vite";
import { ROUTE_WORDS } from "../src/navigation/routes/parseRoute.ts";

const deepAddress = new RegExp(`^(.*?/)(?:${ROUTE_WORDS.join("|")})/(?!index\\.html$)[^/]`);

const findRoot = `
  var path = ${deepAddress}.exec(location.pathname);
  if (path) document.head.appendChild(document.createElement("base")).href = location.origin + path[1];
`;

/**
 * A web server may answer /title/7 with the app's page, which then looks for its files below /title/. The page can be
 * hosted under any path, so it finds its root by what follows. This has to run before anything is loaded, and stands
 * before the page's policy, which allows no code within the page.
 */
export const pathAddresses: Plugin = {
  name: "path-addresses",
  transformIndexHtml: () => [{ tag: "script", children: findRoot, injectTo: "head-prepend" }],
};
