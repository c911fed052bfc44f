import type { VideoHandle } from "./types";

/** Text as a page's text tracks take it: with tags, and "<" and "&" written as references. */
export type FloatingCue = { start: number; end: number; text: string };

const tracks = new WeakMap<VideoHandle, TextTrack>();

/** The video's own track, which it shows by itself wherever it goes. One can't be taken away again, so it is kept. */
const trackOf = (video: VideoHandle) => {
  const known = tracks.get(video);
  if (known) return known;
  const track = (video as HTMLVideoElement).addTextTrack("subtitles");
  tracks.set(video, track);
  return track;
};

const keyOf = (start: number, end: number, text: string) => `${start}|${end}|${text}`;

/** Brings a track to these cues, and leaves alone those that it has. */
const replaceCues = (track: TextTrack, cues: readonly FloatingCue[]) => {
  const missing = new Map(cues.map((cue) => [keyOf(cue.start, cue.end, cue.text), cue]));
  for (const held of [...(track.cues ?? [])] as VTTCue[]) {
    if (!missing.delete(keyOf(held.startTime, held.endTime, held.text))) track.removeCue(held);
  }
  for (const { start, end, text } of missing.values()) track.addCue(new VTTCue(start, end, text));
};

/** Shows subtitles within the video itself, for where the page can't draw over it. */
export const floatSubtitles = (video: VideoHandle, cues: readonly FloatingCue[]) => {
  const track = trackOf(video);
  track.mode = "showing";
  replaceCues(track, cues);
};

export const landSubtitles = (video: VideoHandle) => {
  const track = tracks.get(video);
  if (!track) return;
  replaceCues(track, []);
  track.mode = "hidden";
};
