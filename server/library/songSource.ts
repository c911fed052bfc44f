import type { MediaSourceInfo } from "@jellyfin/sdk/lib/generated-client/models";
import type { LibraryItem } from "./Library";

/** The one file of a song, or of a part of an audiobook. */
export const songSource = ({ Id, Name, Path, Container, RunTimeTicks }: LibraryItem): MediaSourceInfo => ({
  Protocol: "File",
  Type: "Default",
  Id,
  Name,
  Path,
  Container: Container ?? "mp3",
  RunTimeTicks,
  IsRemote: false,
  SupportsDirectPlay: true,
  SupportsDirectStream: true,
  SupportsTranscoding: true,
  MediaStreams: [{ Type: "Audio", Index: 0, Codec: Container ?? "mp3", Channels: 2, IsDefault: false }],
});
