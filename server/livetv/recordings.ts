/*
 * Puts a programme into the library as a film when its recording begins, and clears its mark when
 * the recording ends. Both steps work out the film's id from the programme's id, so nothing else
 * has to be remembered between them.
 */
import type { BaseItemDto } from "@jellyfin/sdk/lib/generated-client/models";
import type { Version } from "../../src/source/contract/titles";
import { idOf } from "../formats";
import { addToLibrary } from "../library/Library";
import { libraryItem } from "../library/libraryItem";
import { FILMS_ID } from "../library/titleItems";
import type { State } from "../state";

/**
 * One object serves all recordings, so don't change it in place for one of them.
 */
const RECEIVED: Version = {
  id: "received",
  resolution: "SD",
  dolbyVision: false,
  hdr10: false,
  atmos: false,
  surround: false,
  hevc: false,
  release: "",
  sizeGb: 1,
  score: null,
  video: "H264",
  audio: "AAC",
};

const recordingId = (programme: string) => idOf(`recording of ${programme}`);

/** What is being recorded stands among the films from its first minute on. */
export const beginRecording = ({ library }: State, { Id = "", Name, Overview }: BaseItemDto) =>
  addToLibrary(library, [
    libraryItem({
      Id: recordingId(Id),
      ParentId: FILMS_ID,
      Type: "Movie",
      MediaType: "Video",
      Name: Name ?? "",
      Overview,
      DateCreated: new Date().toISOString(),
      versions: [RECEIVED],
      isRecorded: true,
    }),
  ]);

/** The part that was recorded stays, as a film. */
export const endRecording = ({ library }: State, programme: string) => {
  // A programme that was never recorded has no film here, and is passed over without an error.
  const film = library.items.get(recordingId(programme));
  if (film) film.isRecorded = false;
};
