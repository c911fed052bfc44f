/*
 * Wraps the given Source with `trackSource` and shares the result through a React context, so that
 * `useSource` returns the tracked object.
 */
import { createContext, type ReactNode, useContext, useMemo } from "react";
import type { Source } from "./contract/Source";
import { trackSource } from "./trackedSource";
import { pageQuiet } from "./warming/instances";

const ProvidedSource = createContext<Source | null>(null);

/** Gives screens their Source, and notes when one of them waits for it. */
export function SourceProvider({ source, children }: { source: Source; children: ReactNode }) {
  // Wrapped again only when `source` changes: a new object at each render would re-render whatever
  // reads the context.
  const tracked = useMemo(() => trackSource(source, pageQuiet.follow), [source]);
  return <ProvidedSource value={tracked}>{children}</ProvidedSource>;
}

export function useSource(): Source {
  const source = useContext(ProvidedSource);
  if (!source) throw new Error("useSource must be used inside <AppProvider>");
  return source;
}
