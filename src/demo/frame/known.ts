/** The record with this id. `kind` names it where there is none. */
export const known = <Item>(records: Readonly<Record<string, Item>>, id: string, kind: string): Item => {
  if (!Object.hasOwn(records, id)) throw new Error(`Unknown ${kind} ${id}`);
  return records[id]!;
};
