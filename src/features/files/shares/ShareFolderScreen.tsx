/*
 * Loads one folder of a share and hands the answer to `ListingPage`, with the routes for its
 * folders and a panel for failures. With a path, `above` is the share without one; without a path,
 * it's Files itself.
 */
import { useCallback } from "react";
import type { Route } from "../../../navigation/routes/Route";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { listings } from "../instances";
import { ListingPage } from "../screens/ListingPage";
import { ShareProblem } from "./ShareProblem";

/** A folder of a saved share; without a path, the one that was saved with it. */
export const ShareFolderScreen = ({ shareId, path }: { shareId: string; path?: string }) => {
  const answer = useQuery(
    query({
      key: "share-folder",
      deps: [shareId, path],
      live: false,
      load: () => listings.loadShareFolder(shareId, path),
    }),
  );
  // Stays the same function until the share id changes, so what depends on it needn't be made
  // again.
  const routeOf = useCallback((within: string): Route => ({ name: "files", place: shareId, path: within }), [shareId]);
  return (
    <ListingPage
      answer={answer}
      above={path ? { name: "files", place: shareId } : { name: "files" }}
      routeOf={routeOf}
      problem={(error) => <ShareProblem error={error} shareId={shareId} />}
      testID="share-folder-screen"
    />
  );
};
