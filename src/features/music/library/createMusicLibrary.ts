import type { MusicOperations } from "../../../source/contract/music";
import type { SourceContext } from "../../../source/SourceContext";
import type { OfflineMedia } from "../../../source/savedMedia/createOfflineMedia";
import { createMusicApi } from "./createMusicApi";
import { createMusicToSave } from "./musicToSave";
import { withSavedMusic } from "./savedMusic";

type LibraryParts = Parameters<typeof createMusicApi>[1] & { savedMedia: OfflineMedia };

/** The server's music, and what the device keeps of it for when the server is away. */
export const createMusicLibrary = (context: SourceContext, { savedMedia, ...parts }: LibraryParts) => {
  const server = createMusicApi(context, parts);
  const operations: MusicOperations = {
    ...server,
    ...withSavedMusic(server, { store: savedMedia, isOnline: context.isOnline }),
  };
  return { operations, ...createMusicToSave(server) };
};
