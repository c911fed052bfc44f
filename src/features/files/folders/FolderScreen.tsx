/*
 * Shows one level of a folder that the user picked, and leads to the folders within it by changing
 * only the path. If loading fails, FolderProblem takes the place of the rows and reports back what
 * the user did about it.
 */
import { useCallback } from "react";
import { useRouter } from "../../../navigation/Router";
import type { Route } from "../../../navigation/routes/Route";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { listings } from "../instances";
import { ListingPage } from "../screens/ListingPage";
import { FolderProblem } from "./FolderProblem";

/** A folder that the user picked, or with `path` one within it. */
export const FolderScreen = ({ place, path }: { place: string; path?: string }) => {
  const { navigate, back } = useRouter();
  const answer = useQuery(
    query({ key: "local-folder", deps: [place, path], live: false, load: () => listings.loadFolder(place, path) }),
  );
  // Stays the same function until the place changes, so it gives ListingPage no cause for extra
  // work.
  const routeOf = useCallback((within: string): Route => ({ name: "files", place, path: within }), [place]);
  // Also where picking again leads from an inner folder, whose old path may not exist in the new
  // pick. At the top itself a reload is enough.
  const top: Route = { name: "files", place };
  return (
    <ListingPage
      answer={answer}
      above={path ? top : { name: "files" }}
      routeOf={routeOf}
      problem={(error) => (
        <FolderProblem
          error={error}
          place={place}
          onPicked={() => (path ? navigate(top, { replace: true }) : answer.reload())}
          onRemoved={() => back({ name: "files" })}
        />
      )}
      testID="folder-screen"
    />
  );
};
