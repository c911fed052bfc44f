/** Awkward ways of the real server that an app has to cope with. `control.behave` turns single ones on and off. */
export type Ways = {
  /** The report that a converted film stopped takes effect late, and ends whatever plays by then. */
  lateStops: boolean;
  /** Each version of a film has a place and marks of its own. */
  marksByVersion: boolean;
  /**
   * After a whole series was marked, an episode asked for by itself answers its former marks, and all that was begun its
   * place at the last scan, until it is played anew.
   */
  formerMarks: boolean;
  /** A preference document is empty for the moment in which it is saved, and a second save then fails. */
  tornSaves: boolean;
  /** How much of a channel there is when it is asked for; from then on it comes no faster than it is sent. */
  receivedSec: number;
  /** Nobody may have a picture converted: it is copied as it is, whatever was asked for. */
  copiesPictures: boolean;
  /** The bits per second that people outside may have, told to devices that say what they play; 0 for any. */
  limitOutside: number;
  /** The language in which the folder of the channels was named: whoever asks in another finds none. */
  channelsIn: string;
  /** How long a player may say nothing, or stay paused, before the server ends its playback. */
  silenceMs: number;
  /** How long the server is away when an administrator restarts it. */
  restartMs: number;
};

export const USUAL_WAYS: Ways = {
  lateStops: true,
  marksByVersion: true,
  formerMarks: true,
  tornSaves: true,
  receivedSec: 12,
  copiesPictures: false,
  limitOutside: 0,
  channelsIn: "en",
  silenceMs: 5 * 60_000,
  restartMs: 1500,
};
