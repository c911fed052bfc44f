/*
 * Opens a file through a function it is given, shows a loading or failure screen meanwhile, and
 * then hands title, playback and reporter to the player. The opened file belongs to this screen,
 * which must close it. The side file reader reaches the subtitle code through context.
 */
import { useEffect, useState } from "react";
import { useTabName } from "../../navigation/useTabName";
import type { Playback } from "../../source/contract/playback";
import type { Title } from "../../source/contract/titles";
import { LocalPlayer } from "./LocalPlayer";
import { PlaybackFailed } from "./PlaybackFailed";
import { PlayerLoading } from "./PlayerLoading";
import type { PlaybackReporter } from "./reports/PlaybackReporter";
import { useLeaveFullscreen } from "./screen/useLeaveFullscreen";
import { type SideFileReader, SideFileReaderContext } from "./subtitles/fileCues/SideFileReader";

export type OpenedFile = {
  title: Title;
  playback: Playback;
  /** Keeps the file's place. */
  reporter: PlaybackReporter;
  close(): void;
};

type FilePlayerScreenProps = {
  fileKey: string;
  /**
   * Has to stay the same function between renders: a new one would close the file and open it
   * again.
   */
  open: (fileKey: string) => Promise<OpenedFile>;
  readSideFile: SideFileReader;
};

/** Opens the file once, and closes it when the screen goes, also one that has taken longer than that. */
const useOpenedFile = (fileKey: string, open: FilePlayerScreenProps["open"]) => {
  const [state, setState] = useState<{ file?: OpenedFile; error?: unknown }>({});
  useEffect(() => {
    // Belongs to one run of the effect, so a late answer for an earlier key can't set the state.
    let gone = false;
    const opening = open(fileKey);
    opening.then(
      (file) => gone || setState({ file }),
      (error: unknown) => gone || setState({ error }),
    );
    // Closing hangs on the promise and not on the state, which covers a file that is open and one
    // still on its way. A failed opening has nothing to close, and its empty handler keeps the
    // rejection from being reported as unhandled.
    return () => {
      gone = true;
      opening.then(
        (file) => file.close(),
        () => {},
      );
    };
  }, [fileKey, open]);
  return state;
};

/** Plays a video of the device or of a network share. */
export const FilePlayerScreen = ({ fileKey, open, readSideFile }: FilePlayerScreenProps) => {
  useLeaveFullscreen();
  const { file, error } = useOpenedFile(fileKey, open);
  useTabName(file?.title.name);
  // Compared with undefined because anything can be thrown, even null or an empty string.
  if (error !== undefined) return <PlaybackFailed error={error} />;
  if (!file) return <PlayerLoading />;
  return (
    <SideFileReaderContext value={readSideFile}>
      <LocalPlayer title={file.title} playback={file.playback} fileReporter={file.reporter} renewing={false} />
    </SideFileReaderContext>
  );
};
