import { lazily } from "../lib/lazily";
import { firstPicture } from "../platform/firstPicture";
import { deviceStorage } from "../platform/storage/deviceStorage";
import { restoreSavedCapabilities, sessionLoaded, sessionServices } from "../session/instances";
import type { Source } from "../source/contract/Source";
import { askForHome } from "./askForHome";
import { createJellyfinSource } from "./createJellyfinSource";

type Started = {
  source: Source;
  /** Settles once home can be drawn, if the device has kept it. */
  home: Promise<void>;
};

const start = async (): Promise<Started> => {
  await Promise.all([sessionLoaded, restoreSavedCapabilities(deviceStorage())]);
  firstPicture.awaitIt();
  const source = createJellyfinSource(sessionServices);
  return { source, home: askForHome(source) };
};

/** Makes the app's one Source, once the device's memory has been read. Nothing that draws belongs to its code. */
export const startSource = lazily(start);
