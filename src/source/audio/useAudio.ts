import { createContext, useContext } from "react";
import { type StoreApi, useStore } from "zustand";
import type { AudioEngine } from "./AudioEngine";

/** Filled by the app. */
export const AudioContext = createContext<StoreApi<AudioEngine> | null>(null);

const everything = (engine: AudioEngine) => engine;

/** The engine, or the part of it that `select` picks: `position` changes several times a second. */
export function useAudio(): AudioEngine;
export function useAudio<Part>(select: (engine: AudioEngine) => Part): Part;
export function useAudio(select: (engine: AudioEngine) => unknown = everything) {
  const store = useContext(AudioContext);
  if (!store) throw new Error("useAudio must be used inside <AudioProvider>");
  return useStore(store, select);
}
