import type { BrowserMedia } from "./types";

/** Engines throw at questions that they don't know. */
export const attempt = (question: () => boolean): boolean => {
  try {
    return question();
  } catch {
    return false;
  }
};

/** Whether the media element opens files of this type. */
export const opensType = ({ canPlayType }: BrowserMedia, type: string): boolean =>
  attempt(() => Boolean(canPlayType?.(type)));

/** Whether streams of this type are decoded, also those that a script feeds to the element. */
export const decodesType = (media: BrowserMedia, type: string): boolean =>
  opensType(media, type) && attempt(() => media.isTypeSupported?.(type) ?? true);
