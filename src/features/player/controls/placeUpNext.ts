import type { VideoSize } from "../../../ui/overVideo/useVideoSize";

/** From the middle of the picture to the end of the buttons that stand there. */
const KEYS = { phone: { x: 134, y: 44 }, other: { x: 184, y: 60 } };
const GAP = 12;
/** The buttons at the top, and what the card holds below its picture. */
const TOP_KEYS = 90;
const TEXTS = 156;
/** Below this, texts and pictures aren't worth their room. */
const LEAST = { width: 210, picture: 70 };

/** Where the card with the next episode stands, clear of the controls while they show. */
export const placeUpNext = (
  { width: window, height, phone, gutter }: Pick<VideoSize, "width" | "height" | "phone" | "gutter">,
  controlsShown: boolean,
) => {
  const keys = phone ? KEYS.phone : KEYS.other;
  const aboveControls = phone ? 150 : 170;
  const beside = window / 2 - keys.x - GAP - gutter;
  const fitsBeside = beside >= LEAST.width;

  const width = fitsBeside ? Math.min(380, beside) : Math.min(340, window - 32);
  const roomUp = controlsShown && !fitsBeside ? height / 2 - keys.y - GAP : height - TOP_KEYS;
  const room = roomUp - aboveControls - TEXTS;
  const picture = Math.min(Math.round((width * 9) / 16), room);
  return {
    width,
    bottom: controlsShown ? aboveControls : phone ? 30 : 48,
    picture: picture >= LEAST.picture ? picture : 0,
    /** On small phones held sideways, it has to wait until the buttons have gone. */
    coversKeys: controlsShown && !fitsBeside && room < -keys.y,
  };
};
