import { type ComponentType, createContext, useContext } from "react";

/** What other features put into the frame. The app fills it, and a part that isn't there leaves no gap. */
export type FrameParts = {
  /** Takes a square when `compact`, and tells how wide it would be otherwise. */
  DownloadKey?: ComponentType<{ compact: boolean; onFullWidth: (width: number) => void }>;
  CastKey?: ComponentType;
  /** Floats above every page: the music that plays, the receiver that is cast to. */
  MiniBars?: ComponentType;
};

export const FramePartsContext = createContext<FrameParts>({});

export const useFrameParts = () => useContext(FramePartsContext);
