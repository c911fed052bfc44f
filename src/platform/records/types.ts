/** Records by id, kept in a database of the device. It never fails: what can't be read isn't there. */
export type RecordDatabase<Stored extends { id: string }> = {
  all(): Promise<Stored[]>;
  put(record: Stored): Promise<void>;
  remove(ids: readonly string[]): Promise<void>;
};
