/*
 * Draws the quick details of one title from code loaded on demand, and moves the router to that
 * title's page when drawing them throws.
 */
import { Suspense, useEffect } from "react";
import { useRouter } from "../navigation/Router";
import { Boundary } from "../ui/boundary/Boundary";
import { lazyScreen } from "./lazyScreen";
import { screenChunks } from "./screenChunks";

const QuickDetails = lazyScreen(screenChunks.browse, (code) => code.QuickDetails);

type QuickLayerProps = { id: string };

const LeadToTitle = ({ id }: QuickLayerProps) => {
  const { navigate } = useRouter();
  // Replacing drops the quick entry from the history, so Back doesn't reopen what has just failed.
  useEffect(() => navigate({ name: "title", id }, { replace: true }), [navigate, id]);
  return null;
};

/** Quick details, or the title's own page where they can't be drawn. */
export const QuickLayer = ({ id }: QuickLayerProps) => (
  <Boundary key={id} fallback={() => <LeadToTitle id={id} />}>
    <Suspense>
      <QuickDetails id={id} />
    </Suspense>
  </Boundary>
);
