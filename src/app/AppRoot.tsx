import { type ComponentProps, lazy, Suspense, useEffect, useLayoutEffect, useState } from "react";
import { within } from "../lib/within";
import { firstPicture } from "../platform/firstPicture";
import { page } from "../platform/page";
import { TvCanvas } from "../ui/metrics/TvCanvas";
import { tvEdgeLoaded } from "../ui/metrics/tvEdge";
import { AppBoundary } from "./AppBoundary";
import { refreshOnReturn } from "./refreshOnReturn";
import { ScreenLoading } from "./ScreenLoading";
import { fetchAccountScreens } from "./screenChunks";
import { startSource } from "./startSource";
import { VelmoriaApp } from "./VelmoriaApp";
import { loadFeatureViews } from "./wiring/features";

const KitPage =
  __VELMORIA_DEVELOPMENT__ && lazy(async () => ({ default: (await import("../ui/kit/KitPage")).KitPage }));
const showsKit = page.location?.hash === "#/kit";

/** Home that the device kept is usually there by then, and is drawn at once instead of after an empty page. */
const PATIENCE_MS = 400;

type ReadApp = ComponentProps<typeof VelmoriaApp>;

export const readApp = async (): Promise<ReadApp> => {
  const [{ source, home }, views] = await Promise.all([startSource(), loadFeatureViews(), tvEdgeLoaded]);
  await fetchAccountScreens(source);
  // Not counted before: while a television reads the app's code, nothing can come of what the device kept.
  await within(PATIENCE_MS, home);
  return { source, views };
};

/** Stays blank until there is a Source to draw the app over. */
const App = ({ read }: { read?: ReadApp }) => {
  const [app, setApp] = useState(read);
  const [failure, setFailure] = useState<{ error: unknown }>();
  useEffect(() => {
    if (read) return;
    let mounted = true;
    readApp().then(
      (found) => mounted && setApp(found),
      (error) => mounted && setFailure({ error }),
    );
    return () => {
      mounted = false;
    };
  }, [read]);
  const source = app?.source;
  useEffect(() => source && refreshOnReturn(() => source.refresh()), [source]);
  useLayoutEffect(() => {
    // Frames are drawn between their own work and the next timer's.
    if (app) requestAnimationFrame(() => setTimeout(firstPicture.goOn));
  }, [app]);
  if (failure) throw failure.error;
  return app ? <VelmoriaApp {...app} /> : <ScreenLoading />;
};

/** Reads the app by itself, unless that has been done. */
export const AppRoot = ({ read }: { read?: ReadApp }) => (
  <TvCanvas>
    {KitPage && showsKit ? (
      <Suspense fallback={<ScreenLoading />}>
        <KitPage />
      </Suspense>
    ) : (
      <AppBoundary>
        <App read={read} />
      </AppBoundary>
    )}
  </TvCanvas>
);
