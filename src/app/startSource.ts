import { lazily } from "../lib/lazily";
import { within } from "../lib/within";
import { deviceStorage } from "../platform/storage/deviceStorage";
import { restoreSavedCapabilities, sessionLoaded, sessionServices } from "../session/instances";
import type { Source } from "../source/contract/Source";
import { askForHome } from "./askForHome";
import { createJellyfinSource } from "./createJellyfinSource";

/** Home that the device kept is usually there by then, and is drawn at once instead of after an empty page. */
const PATIENCE_MS = 100;

const start = async (): Promise<Source> => {
  await Promise.all([sessionLoaded, restoreSavedCapabilities(deviceStorage())]);
  const source = createJellyfinSource(sessionServices);
  await within(PATIENCE_MS, askForHome(source));
  return source;
};

/** Makes the app's one Source, once the device's memory has been read. Nothing that draws belongs to its code. */
export const startSource = lazily(start);
