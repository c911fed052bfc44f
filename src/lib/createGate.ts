/** Keeps back whoever waits for `opened`. */
export const createGate = () => {
  let open = () => {};
  const opened = new Promise<void>((resolve) => {
    open = resolve;
  });
  return { opened, open };
};

export type Gate = ReturnType<typeof createGate>;
