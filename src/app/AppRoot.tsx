import { type ComponentProps, lazy, Suspense, useEffect, useState } from "react";
import { page } from "../platform/page";
import { tvEdgeLoaded } from "../ui/metrics/tvEdge";
import { AppBoundary } from "./AppBoundary";
import { loadFeatureViews } from "./features/features";
import { refreshOnReturn } from "./refreshOnReturn";
import { ScreenLoading } from "./ScreenLoading";
import { startSource } from "./startSource";
import { VelmoriaApp } from "./VelmoriaApp";

const KitPage =
  __VELMORIA_DEVELOPMENT__ && lazy(async () => ({ default: (await import("../ui/kit/KitPage")).KitPage }));
const showsKit = page.location?.hash === "#/kit";

/** Stays blank until there is a Source to draw the app over. */
const App = () => {
  const [app, setApp] = useState<ComponentProps<typeof VelmoriaApp>>();
  const [failure, setFailure] = useState<{ error: unknown }>();
  useEffect(() => {
    let mounted = true;
    Promise.all([startSource(), loadFeatureViews(), tvEdgeLoaded]).then(
      ([source, views]) => mounted && setApp({ source, views }),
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

export const AppRoot = () =>
  KitPage && showsKit ? (
    <Suspense fallback={<ScreenLoading />}>
      <KitPage />
    </Suspense>
  ) : (
    <AppBoundary>
      <App />
    </AppBoundary>
  );
