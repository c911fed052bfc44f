import { useSession } from "../../../source/hooks/useSession";
import { ongoing } from "./ongoing";

/** Something that takes the server minutes. `run` joins it where it is under way, from this page or an earlier one. */
export const useOngoing = <Answer>(name: "install" | "restart") => {
  const key = `${name} ${useSession()?.server}`;
  return {
    current: () => ongoing.get(key) as Promise<Answer> | undefined,
    run: (task: () => Promise<Answer>) => ongoing.join(key, task) as Promise<Answer>,
  };
};
