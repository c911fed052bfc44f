/*
 * Loads the share to edit before it draws the form, because the form takes its first values only
 * once.
 */
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { networkShares } from "../instances";
import { FilesPage } from "../screens/FilesPage";
import { ShareForm } from "./ShareForm";

/** Adds a share, or changes the one with that id. */
export const ShareFormScreen = ({ shareId }: { shareId?: string }) => {
  const { data } = useQuery(
    query({
      key: "share-to-edit",
      deps: [shareId],
      live: false,
      // Wrapped in an object, so that `data` is truthy for a new share too.
      load: async () => ({ share: shareId ? await networkShares.find(shareId) : undefined }),
    }),
  );
  return (
    <FilesPage name="Files" testID="share-form-screen">
      {data && <ShareForm existing={data.share} />}
    </FilesPage>
  );
};
