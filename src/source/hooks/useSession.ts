import type { SessionSummary } from "../contract/session";
import type { Source } from "../contract/Source";
import { useSourceValue } from "./useSourceValue";

const readSession = (source: Source): SessionSummary | null => source.getSession();

/** Who is signed in. */
export const useSession = (): SessionSummary | null => useSourceValue(readSession);
