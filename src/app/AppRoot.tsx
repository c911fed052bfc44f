import { lazy, Suspense, useEffect, useState } from "react";
import { within } from "../lib/within";
import { page } from "../platform/page";
import { deviceStorage } from "../platform/storage/deviceStorage";
import { restoreSavedCapabilities, sessionLoaded, sessionServices } from "../session/instances";
import type { Source } from "../source/contract/Source";
import { tvEdgeLoaded } from "../ui/metrics/tvEdge";
import { askForHome } from "./askForHome";
import { createJellyfinSource } from "./createJellyfinSource";
import { ScreenLoading } from "./ScreenLoading";
import { VelmoriaApp } from "./VelmoriaApp";

const deviceRead = () => Promise.all([sessionLoaded, restoreSavedCapabilities(deviceStorage()), tvEdgeLoaded]);

const KitRoot = __VELMORIA_DEVELOPMENT__ && lazy(async () => ({ default: (await import("./KitRoot")).KitRoot }));
const showsKit = page.location?.hash === "#/kit";

/** Home that the device kept is usually there by then, and is drawn at once instead of after an empty page. */
const PATIENCE_MS = 100;

/** Stays blank until the device's memory has been read, and then draws the app over its one Source. */
const App = () => {
  const [source, setSource] = useState<Source>();
  useEffect(() => {
    let mounted = true;
    void deviceRead().then(async () => {
      if (!mounted) return;
      const source = createJellyfinSource(sessionServices);
      await within(PATIENCE_MS, askForHome(source));
      if (mounted) setSource(source);
    });
    return () => {
      mounted = false;
    };
  }, []);
  return source ? <VelmoriaApp source={source} /> : <ScreenLoading />;
};

export const AppRoot = () =>
  KitRoot && showsKit ? (
    <Suspense fallback={<ScreenLoading />}>
      <KitRoot />
    </Suspense>
  ) : (
    <App />
  );
