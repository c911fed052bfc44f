type NdjsonReader = {
  /** Answers the values of the lines that this text completes. A line that isn't JSON is skipped. */
  push(text: string): unknown[];
};

/** Reads JSON values, one a line, from text that comes in pieces. */
export const createNdjsonReader = (): NdjsonReader => {
  let unfinished = "";
  return {
    push(text) {
      const lines = (unfinished + text).split("\n");
      unfinished = lines.pop() ?? "";
      return lines.flatMap(parseLine);
    },
  };
};

const parseLine = (line: string): unknown[] => {
  try {
    return [JSON.parse(line)];
  } catch {
    return [];
  }
};
