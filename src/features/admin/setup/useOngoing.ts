import { createSharedReads } from "../../../lib/createSharedReads";
import { useSession } from "../../../source/hooks/useSession";

/** What takes the server minutes, by name and server. It goes on when its page is left, and whoever comes back joins it. */
const ongoing = createSharedReads<unknown>();

/** Something that takes the server minutes. `run` joins it where it is under way, from this page or an earlier one. */
export const useOngoing = <Answer>(name: "install" | "restart") => {
  const key = `${name} ${useSession()?.server}`;
  return {
    current: () => ongoing.get(key) as Promise<Answer> | undefined,
    run: (task: () => Promise<Answer>) => ongoing.join(key, task) as Promise<Answer>,
  };
};
