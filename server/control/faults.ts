/** Something to go wrong on the way to a route. */
export type Fault = {
  /** The path, in any case; `*` stands for one part of it, `**` for the rest. */
  path: string;
  method?: string;
  /** Answers this status instead. */
  status?: number;
  body?: unknown;
  headers?: Record<string, string>;
  /** Answers later. */
  delayMs?: number;
  /** Never answers. */
  hang?: boolean;
  /** Breaks the connection after so many bytes. */
  cutAfter?: number;
  /** Sends no more than so many kilobytes a second. */
  pace?: number;
  /** How many requests it meets; all, when left out. */
  times?: number;
};

const toPattern = (path: string) => {
  const escaped = path.replace(/[.+?^${}()|[\]\\]/g, "\\$&");
  return new RegExp(`^${escaped.replaceAll("**", "\u0000").replaceAll("*", "[^/]+").replaceAll("\u0000", ".*")}$`, "i");
};

export const createFaults = () => {
  let faults: { fault: Fault; pattern: RegExp; left: number }[] = [];
  return {
    add: (fault: Fault) => {
      faults = [{ fault, pattern: toPattern(fault.path), left: fault.times ?? Number.POSITIVE_INFINITY }, ...faults];
    },
    clear: () => {
      faults = [];
    },
    /** The newest fault that this request meets, used up by one. */
    meet: (method: string, path: string) => {
      const met = faults.find(
        ({ fault, pattern, left }) =>
          left > 0 && pattern.test(path) && (!fault.method || fault.method.toUpperCase() === method),
      );
      if (met) met.left -= 1;
      return met?.fault;
    },
  };
};
