import type { Source } from "../../source/contract/Source";
import { useSourceValue } from "../../source/hooks/useSourceValue";

const read = (source: Source) => source.getSignInStart();

/** What the screens that let people in have to begin with. */
export const useSignInStart = () => useSourceValue(read);
