/*
 * Reads the session through `useSourceValue`, which redraws only when it reads differently; null
 * without one.
 */
import type { Source } from "../contract/Source";
import type { SessionSummary } from "../contract/session";
import { useSourceValue } from "./useSourceValue";

const readSession = (source: Source): SessionSummary | null => source.getSession();

/** Who is signed in. */
export const useSession = (): SessionSummary | null => useSourceValue(readSession);
