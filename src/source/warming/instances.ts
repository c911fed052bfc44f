/*
 * Creates the shared pair: warming waits on the same tracker that other importers get as
 * `pageQuiet`.
 */
import { createPageQuiet } from "./createPageQuiet";
import { createVersionWarming } from "./createVersionWarming";

export const pageQuiet = createPageQuiet();

export const versionWarming = createVersionWarming(pageQuiet);
