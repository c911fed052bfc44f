import type { FragmentLoaderContext, HlsConfig, LoaderContext, LoaderResponse } from "hls.js";
import { join, viewOf } from "../../lib/mp4Boxes";
import { type PartTrack, PICTURES, readPart, readTracks, SOUND, type Stretch } from "./readPart";
import { silence } from "./silence";

/** What is missing of the sound for so long is missing in the film. Less than that comes with the next part. */
const LEAST_SILENCE_SEC = 0.5;

const ROUNDING_SEC = 0.5;

const lengthOf = (playlist: string) =>
  [...playlist.matchAll(/#EXTINF:([\d.]+)/g)].reduce((sum, [, sec]) => sum + Number(sec), 0);

const isConverted = (url: string) => /[?&]AllowVideoStreamCopy=false/i.test(url);

/** Where the sound begins later than the picture or ends before it, the browser shows nothing: it gets a silent one. */
const withSound = (part: Uint8Array, pictures: Stretch, sound: Stretch | undefined, track: PartTrack) => {
  const soundFrom = sound?.from ?? pictures.to;
  const soundTo = Math.max(sound?.to ?? pictures.to, pictures.from);
  const gaps = [
    { from: pictures.from, to: soundFrom },
    { from: soundTo, to: pictures.to },
  ].map((gap) => (gap.to - gap.from > LEAST_SILENCE_SEC ? silence(track, gap) : new Uint8Array()));
  return gaps.some(({ length }) => length > 0) ? join([gaps[0]!, part, gaps[1]!]) : part;
};

/**
 * What a server packs anew begins at a key frame, wherever its list says that a part begins: that is a guess. The engine
 * would put the part where the list says, and show another moment than the bar. So it hears from the part itself.
 */
export const placeParts = (Loader: HlsConfig["loader"]): HlsConfig["loader"] => {
  let describe = (_tracks: PartTrack[]) => {};
  const described = new Promise<PartTrack[]>((resolve) => {
    describe = resolve;
  });
  /** What is converted is where the list says, by the clock of its file, which may have begun at any time. */
  let clockSec: number | undefined;

  let filmSec = Infinity;

  const place = async (context: LoaderContext, response: LoaderResponse) => {
    const { frag } = context as Partial<FragmentLoaderContext>;
    if (typeof response.data === "string") filmSec = lengthOf(response.data) || filmSec;
    if (!frag || !(response.data instanceof ArrayBuffer)) return;
    const part = new Uint8Array(response.data);
    if (frag.sn === "initSegment") return describe(readTracks(viewOf(part)));
    if (!frag.initSegment) return;
    const tracks = await described;
    const { pictures, sound } = readPart(viewOf(part), tracks);
    const held = [pictures, sound].filter((stretch) => stretch !== undefined);
    const from = Math.min(...held.map((stretch) => stretch.from));
    if (held.length > 0 && isConverted(context.url)) clockSec ??= from - frag.start;
    // The list may name others, which the server would make of what has been seen, or of nothing.
    const isLast = held.some(({ to }) => to - (clockSec ?? 0) > filmSec - ROUNDING_SEC);
    const hasPictures = pictures || !tracks.some(({ kind }) => kind === PICTURES);
    if (isLast || !hasPictures) frag.endList = true;
    // The same number may have brought another part before.
    Object.assign(frag, { startPTS: undefined, endPTS: undefined });
    Object.assign(frag.elementaryStreams, { audio: null, video: null, audiovideo: null });
    if (held.length > 0) frag.setStart(Math.max(0, from - (clockSec ?? 0)));
    const track = tracks.find(({ kind }) => kind === SOUND);
    if (pictures && track) response.data = withSound(part, pictures, sound, track).buffer;
  };

  return class extends Loader {
    override load(...[context, config, callbacks]: Parameters<InstanceType<typeof Loader>["load"]>) {
      super.load(context, config, {
        ...callbacks,
        async onSuccess(response, ...rest) {
          await place(context, response);
          callbacks.onSuccess(response, ...rest);
        },
      });
    }
  };
};
