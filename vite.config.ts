import { createHash } from "node:crypto";
import { readFileSync } from "node:fs";
import { resolve } from "node:path";
import react from "@vitejs/plugin-react";
import { defineConfig, type Plugin } from "vite";
import { VitePWA } from "vite-plugin-pwa";
import { resolution } from "./aliases.ts";
import { admitCastSender } from "./scripts/admitCastSender.mjs";
import { buildValues } from "./scripts/buildValues.mjs";
import { licenses } from "./scripts/licenses.ts";
import { pathAddresses } from "./scripts/pathAddresses.ts";
import { READER_PACKAGES, readerScripts } from "./scripts/readerScripts.mjs";
import { startChunks } from "./scripts/startChunks.ts";

/** The device preview starts the phones' own entry instead of the browser's. */
const deviceEntry: Plugin = {
  name: "device-entry",
  transformIndexHtml: { order: "pre", handler: (html) => html.replace("/src/app/main.ts", "/device/main.ts") },
};

/** What draws the app is fetched together with the code that asks the server, and not after it. */
const earlyDrawing: Plugin = {
  name: "early-drawing",
  transformIndexHtml: {
    order: "post",
    handler: (_html, { bundle = {} }) =>
      Object.values(bundle)
        .filter((file) => file.type === "chunk" && file.name === "drawing")
        .map(({ fileName }) => ({
          tag: "link",
          attrs: { rel: "modulepreload", crossorigin: true, href: `./${fileName}` },
          injectTo: "head",
        })),
  },
};

/**
 * A television shows neither a tab nor a shortcut, and would draw their pictures before its first page. Its remote needs
 * no scroll bars.
 */
const televisionPage: Plugin = {
  name: "television-page",
  transformIndexHtml: {
    order: "pre",
    handler: (html) =>
      html
        .replace(/<link rel="(?:apple-touch-icon|manifest)"[^>]*>\s*/g, "")
        .replace(/(<link rel="icon") [^>]*>/, '$1 href="data:,">')
        .replace("<style>", "<style>\n      ::-webkit-scrollbar { display: none; }"),
  },
};

const castSender = (address: string): Plugin => ({
  name: "cast-sender",
  transformIndexHtml: { order: "pre", handler: (html) => admitCastSender(html, address) },
});

/** The development server puts scripts into the page that the page's policy would refuse. */
const openPolicy: Plugin = {
  name: "open-policy",
  apply: "serve",
  transformIndexHtml: (html) => html.replace(/<meta\s+http-equiv="Content-Security-Policy"[^>]*>/, ""),
};

/** Names are replaced by code, so a text needs its quotes. */
const inCode = (values: Record<string, string | boolean>) =>
  Object.fromEntries(Object.entries(values).map(([name, value]) => [name, JSON.stringify(value)]));

export default defineConfig(({ mode }) => {
  const device = mode === "device";
  const tizen = mode === "tizen";
  const development = mode === "development";
  const demo = mode === "demo";
  const senderAddress = !tizen && !device && !demo && process.env.VELMORIA_CAST_SENDER;
  return {
    base: "./",
    plugins: [
      react(),
      readerScripts(),
      openPolicy,
      earlyDrawing,
      licenses([...READER_PACKAGES, ...(mode === "production" ? OFFLINE_PACKAGES : [])]),
      ...(device ? [deviceEntry] : []),
      ...(senderAddress ? [castSender(senderAddress)] : []),
      ...(tizen ? [televisionPage] : []),
      ...(mode === "production" ? [pathAddresses, offlineFiles()] : []),
    ],
    resolve: resolution({ device, demo }),
    define: {
      ...inCode(buildValues({ tizen, development: development || device })),
      __DEV__: "false",
      ...(device ? { global: "globalThis" } : {}),
    },
    // What is built meanwhile is none of the development server's.
    optimizeDeps: { entries: "index.html" },
    server: { watch: { ignored: ["**/dist/**"] } },
    build: {
      outDir: `dist/${mode === "production" ? "browser" : mode}`,
      emptyOutDir: true,
      reportCompressedSize: false,
      // What people download is measured by `npm run bench`.
      chunkSizeWarningLimit: 1000,
      rolldownOptions: { checks: { bundlerTimings: false }, output: { codeSplitting: startChunks } },
      // A television mostly has its files in its cache, and nothing to gain from asking for them early.
      ...(tizen && {
        modulePreload: { resolveDependencies: (_, files, { hostType }) => (hostType === "js" ? [] : files) },
      }),
      // A font's rarer letters are fetched when a text has them, not with every page.
      assetsInlineLimit: (file) => (file.includes(".woff") ? false : undefined),
      target: tizen ? "chrome85" : "baseline-widely-available",
    },
  };
});

/** What the service worker is made of. */
const OFFLINE_PACKAGES = ["workbox-core", "workbox-precaching", "workbox-routing", "workbox-strategies"];

/** Keeps the app's own files on the device, so that it opens without a connection. */
const offlineFiles = () =>
  VitePWA({
    strategies: "injectManifest",
    srcDir: "src/app",
    filename: "sw.ts",
    injectRegister: false,
    manifest: false,
    injectManifest: {
      rollupFormat: "iife",
      globPatterns: ["**/*.{html,js,css,woff2,svg,png,webmanifest}"],
      globIgnores: ["config.js", "gone.js"],
      manifestTransforms: [(files) => ({ manifest: files.map(withIntegrity) })],
    },
  });

/**
 * Some hosts answer with a page where a file is missing, such as while a newer build is copied. That must not be kept as
 * the file. Pages themselves may come changed by a proxy.
 */
const withIntegrity = <File extends { url: string }>(file: File) => {
  if (!/\.(js|css)$/.test(file.url)) return file;
  const hash = createHash("sha256").update(readFileSync(resolve("dist/browser", file.url)));
  return { ...file, integrity: `sha256-${hash.digest("base64")}` };
};
