/*
 * Starts the sample server with the port and scene from the command line, 8096 being the default
 * port, and prints where it answers.
 */
import { parseArgs } from "node:util";
import { createSampleServer } from "./createSampleServer";

const { values } = parseArgs({ options: { port: { type: "string", default: "8096" }, scene: { type: "string" } } });

const { url, control } = await createSampleServer({ port: Number(values.port), scene: values.scene });
control.workOnRequests();
control.workOnGames();
control.gatherViewers();
console.log(`The sample server answers at ${url}.`);
console.log("Sign in as Ada, Ben or Cleo; the password is the name in small letters.");
