import { parseArgs } from "node:util";
import { createSampleServer } from "./createSampleServer";
import type { SceneName } from "./scenes";

const { values } = parseArgs({
  options: {
    port: { type: "string", default: "8096" },
    scene: { type: "string", multiple: true, default: [] },
  },
});

const { url } = await createSampleServer({ port: Number(values.port), scenes: values.scene as SceneName[] });
console.log(
  `The sample server answers at ${url}. Sign in as Ada, Ben or Cleo; the password is the name in small letters.`,
);
