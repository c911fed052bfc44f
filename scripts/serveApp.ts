import { copyFile, mkdir } from "node:fs/promises";
import type { AddressInfo } from "node:net";
import { resolve } from "node:path";
import { type Plugin, preview } from "vite";
import { film } from "../server/media/films.ts";

type Options = { port?: number; server?: string; pluginRepository?: string };

/** The film that lies on the previewed device and on its network. Without ffmpeg, it has the names of films only. */
const layFilms = async () => {
  const folder = resolve("dist/device/films");
  await mkdir(folder, { recursive: true });
  await copyFile(await film("english.mp4"), resolve(folder, "english.mp4"));
};

/** Serves a finished build, named by its folder, on this machine, with the settings of its host. */
export const serveApp = async (build: string, { port = 0, server, pluginRepository }: Options = {}) => {
  const config: Plugin = {
    name: "page-config",
    configurePreviewServer: ({ middlewares }) => {
      // A file's name there changes with its content.
      middlewares.use("/assets/", (_request, response, next) => {
        response.setHeader("Cache-Control", "public, max-age=31536000, immutable");
        next();
      });
      middlewares.use("/config.js", (_request, response) => {
        response.setHeader("Content-Type", "text/javascript");
        response.setHeader("Cache-Control", "no-store");
        response.end(`window.VELMORIA_CONFIG = ${JSON.stringify({ server, pluginRepository })};`);
      });
    },
  };
  if (build === "device") await layFilms().catch(() => {});
  const running = await preview({
    configFile: false,
    logLevel: "error",
    plugins: [config],
    build: { outDir: resolve("dist", build) },
    preview: { host: "127.0.0.1", port, strictPort: false },
  });
  const { port: taken } = running.httpServer.address() as AddressInfo;
  return { url: `http://127.0.0.1:${taken}/`, close: () => running.close() };
};
