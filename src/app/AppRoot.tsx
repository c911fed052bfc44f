import { lazy, Suspense, useEffect, useState } from "react";
import { page } from "../platform/page";
import type { Source } from "../source/contract/Source";
import { AppBoundary } from "./AppBoundary";
import { ScreenLoading } from "./ScreenLoading";
import { startSource } from "./startSource";
import { VelmoriaApp } from "./VelmoriaApp";

const KitPage =
  __VELMORIA_DEVELOPMENT__ && lazy(async () => ({ default: (await import("../ui/kit/KitPage")).KitPage }));
const showsKit = page.location?.hash === "#/kit";

/** Stays blank until there is a Source to draw the app over. */
const App = () => {
  const [source, setSource] = useState<Source>();
  const [failure, setFailure] = useState<{ error: unknown }>();
  useEffect(() => {
    let mounted = true;
    startSource().then(
      (started) => mounted && setSource(started),
      (error) => mounted && setFailure({ error }),
    );
    return () => {
      mounted = false;
    };
  }, []);
  if (failure) throw failure.error;
  return source ? <VelmoriaApp source={source} /> : <ScreenLoading />;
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
