import { create } from "zustand";

type MeasuredWidths = { rightGroup: number; downloadKey: number; names: Readonly<Record<string, number>> };

/** What bars have measured so far, so that the next page's bar starts in its final form. */
export const useMeasuredWidths = create<MeasuredWidths>(() => ({ rightGroup: 420, downloadKey: 52, names: {} }));

export const noteNameWidth = (name: string, width: number) =>
  useMeasuredWidths.setState(({ names }) => (names[name] === width ? {} : { names: { ...names, [name]: width } }));
