/*
 * Builds the app, serves it on this machine and prints its address. Unless a server is named or
 * the build is the demo, a sample server runs beside it, started first because its address goes
 * into the page's settings. Films are prepared last, and the addresses are printed once that is
 * done or has failed.
 */
import { parseArgs } from "node:util";
import { build } from "vite";
import { createSampleServer } from "../server/createSampleServer.ts";
import { prepareFilms } from "../server/media/films.ts";
import { PLUGIN_REPOSITORY } from "../server/setup/plugins.ts";
import { layDemoFiles } from "./layDemoFiles.ts";
import { serveApp } from "./serveApp.ts";

const { values } = parseArgs({
  options: {
    server: { type: "string" },
    port: { type: "string", default: "4800" },
    scene: { type: "string" },
    build: { type: "string", default: "browser" },
  },
});

// Production is Vite's usual mode for a build; other builds, such as demo, pass their own name.
await build({ mode: values.build === "browser" ? "production" : values.build, logLevel: "error" });

const isDemo = values.build === "demo";
if (isDemo) await layDemoFiles();

/** On a media server's usual port, or on any other while that one is taken. */
const startSample = async () => {
  const { scene } = values;
  // Any failure of the first try leads to the second, which names no port.
  return createSampleServer({ port: 8096, scene }).catch(() => createSampleServer({ scene }));
};

const sample = values.server || isDemo ? null : await startSample();
sample?.control.workOnRequests();
sample?.control.workOnGames();
sample?.control.gatherViewers();
const server = values.server ?? sample?.url ?? "";
const app = await serveApp(values.build, {
  port: Number(values.port),
  server,
  pluginRepository: sample ? PLUGIN_REPOSITORY : undefined,
});

// Films are made once; without ffmpeg, everything but them works.
if (sample) await prepareFilms().catch(() => {});

console.log(`App: ${app.url}`);
if (server) console.log(`Server: ${server}`);
if (sample) console.log("Sign in as: Ada / ada");
if (isDemo) console.log("Sign in as: anybody");
