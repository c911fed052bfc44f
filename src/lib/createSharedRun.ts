/** Makes one pass after another while calls come in. Calls during a pass share the run, and one more pass. */
export const createSharedRun = (pass: () => Promise<void>) => {
  let running: Promise<void> | undefined;
  let wanted = false;

  const run = async () => {
    try {
      while (wanted) {
        wanted = false;
        await pass();
      }
    } finally {
      running = undefined;
    }
  };

  return (): Promise<void> => {
    wanted = true;
    running ??= run();
    return running;
  };
};
