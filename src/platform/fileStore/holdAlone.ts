type Locks = { request(name: string, work: () => Promise<void>): Promise<unknown> };

/** Settles once no other tab holds this name; it is held until the tab closes. */
export const holdAlone = (name: string) =>
  new Promise<void>((resolve) => {
    const { locks } = navigator as { locks?: Locks };
    if (!locks) return resolve();
    const hold = () => {
      resolve();
      return new Promise<void>(() => {});
    };
    locks.request(name, hold).catch(() => resolve());
  });
