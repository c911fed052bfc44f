import { createContext, type ReactNode, useContext } from "react";
import type { Source } from "./contract/Source";

const SourceContext = createContext<Source | null>(null);

export function SourceProvider({ source, children }: { source: Source; children: ReactNode }) {
  return <SourceContext value={source}>{children}</SourceContext>;
}

export function useSource(): Source {
  const source = useContext(SourceContext);
  if (!source) throw new Error("useSource needs a SourceProvider above it.");
  return source;
}
