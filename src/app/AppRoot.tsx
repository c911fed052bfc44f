import { type ComponentProps, lazy, Suspense, useEffect, useState } from "react";
import { page } from "../platform/page";
import { AppBoundary } from "./AppBoundary";
import { loadFeatureViews } from "./features/features";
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
    Promise.all([startSource(), loadFeatureViews()]).then(
      ([source, views]) => mounted && setApp({ source, views }),
      (error) => mounted && setFailure({ error }),
    );
    return () => {
      mounted = false;
    };
  }, []);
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
