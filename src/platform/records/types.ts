/** Records by id, kept in a database of the device. It never fails: what can't be read isn't there. */
export type RecordDatabase<Stored extends { id: string }> = {
  all(): Promise<Stored[]>;
  put(record: Stored): Promise<void>;
  remove(ids: readonly string[]): Promise<void>;
};

/** Finds single records by their key. It never fails either. */
export type UpgradedDatabase<Stored extends { key: string }> = {
  get(key: string): Promise<Stored | null>;
  put(record: Stored): Promise<void>;
  remove(key: string): Promise<void>;
};

/** A database whose first form held other records, under another name. */
export type UpgradeOptions<Stored, Former> = {
  name: string;
  store: string;
  formerStore: string;
  /** Answers what makes today's records of the former ones. */
  prepareUpgrade(): Promise<(former: readonly Former[]) => Stored[]>;
};

/** Records by key, for what must not get lost unnoticed: `put` tells whether the record is kept. It never fails. */
export type KeyedDatabase<Stored extends { key: string }> = {
  get(key: string): Promise<Stored | null>;
  /** In the order of their keys. */
  all(): Promise<Stored[]>;
  put(record: Stored): Promise<boolean>;
  remove(key: string): Promise<void>;
};
