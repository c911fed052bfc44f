import { create } from "zustand";

export type MeasuredWidths = {
  rightGroup?: number;
  downloadKey: number;
  /** By how much the sections' labels exceed what they take in English: browsers translate them. */
  longerLabels: number;
  names: Readonly<Record<string, number>>;
};

/** What bars have measured so far, so that the next page's bar starts in its final form. */
export const useMeasuredWidths = create<MeasuredWidths>(() => ({ downloadKey: 52, longerLabels: 0, names: {} }));

/** The same width again is no news, and draws no bar anew. */
export const noteWidth = (part: "rightGroup" | "downloadKey" | "longerLabels", width: number) =>
  useMeasuredWidths.setState((known) => (known[part] === width ? known : { [part]: width }));

export const noteNameWidth = (name: string, width: number) =>
  useMeasuredWidths.setState((known) =>
    known.names[name] === width ? known : { names: { ...known.names, [name]: width } },
  );
