import { type ComponentProps, lazy, Suspense, useEffect, useState } from "react";
import { within } from "../lib/within";
import { page } from "../platform/page";
import { TvCanvas } from "../ui/metrics/TvCanvas";
import { tvEdgeLoaded } from "../ui/metrics/tvEdge";
import { AppBoundary } from "./AppBoundary";
import { refreshOnReturn } from "./refreshOnReturn";
import { ScreenLoading } from "./ScreenLoading";
import { startSource } from "./startSource";
import { VelmoriaApp } from "./VelmoriaApp";
import { loadFeatureViews } from "./wiring/features";

const KitPage =
  __VELMORIA_DEVELOPMENT__ && lazy(async () => ({ default: (await import("../ui/kit/KitPage")).KitPage }));
const showsKit = page.location?.hash === "#/kit";

/** Home that the device kept is usually there by then, and is drawn at once instead of after an empty page. */
const PATIENCE_MS = 400;

const readApp = async () => {
  const [{ source, home }, views] = await Promise.all([startSource(), loadFeatureViews(), tvEdgeLoaded]);
  // Not counted before: while a television reads the app's code, nothing can come of what the device kept.
  await within(PATIENCE_MS, home);
  return { source, views };
};

/** Stays blank until there is a Source to draw the app over. */
const App = () => {
  const [app, setApp] = useState<ComponentProps<typeof VelmoriaApp>>();
  const [failure, setFailure] = useState<{ error: unknown }>();
  useEffect(() => {
    let mounted = true;
    readApp().then(
      (read) => mounted && setApp(read),
      (error) => mounted && setFailure({ error }),
    );
    return () => {
      mounted = false;
    };
  }, []);
  const source = app?.source;
  useEffect(() => source && refreshOnReturn(() => source.refresh()), [source]);
  if (failure) throw failure.error;
  return app ? <VelmoriaApp {...app} /> : <ScreenLoading />;
};

export const AppRoot = () => (
  <TvCanvas>
    {KitPage && showsKit ? (
      <Suspense fallback={<ScreenLoading />}>
        <KitPage />
      </Suspense>
    ) : (
      <AppBoundary>
        <App />
      </AppBoundary>
    )}
  </TvCanvas>
);
