import { readdirSync } from "node:fs";
import { basename, extname, resolve } from "node:path";

const root = import.meta.dirname;

// device/libraries/react-native-keychain.ts answers for that library; a scoped name's slash is written "__".
const standIns = readdirSync(resolve(root, "device/libraries"))
  .filter((file) => !file.includes(".test."))
  .map((file) => ({
    find: new RegExp(`^${basename(file, extname(file)).replace("__", "/")}$`),
    replacement: resolve(root, "device/libraries", file),
  }));

/** How a build finds its modules: the page's own twins, the demo's, or a device's over the stand-ins of its libraries. */
export const resolution = ({ device = false, demo = false }) => ({
  alias: [
    {
      find: /^react-native$/,
      replacement: resolve(root, device ? "device/react-native.ts" : "src/platform/reactNative.ts"),
    },
    ...(device ? standIns : []),
  ],
  extensions: [
    ...(device ? [".native.tsx", ".native.ts"] : []),
    ...(demo ? [".demo.ts"] : []),
    ".web.js",
    ".tsx",
    ".ts",
    ".js",
    ".json",
  ],
});
