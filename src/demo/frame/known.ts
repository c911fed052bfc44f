/** Fails as a server does where there is nothing. */
export const unknown = (kind: string, id: string) =>
  Object.assign(new Error(`Unknown ${kind} ${id}`), { status: 404, path: id });

/** The record with this id. `kind` names it where there is none. */
export const known = <Item>(records: Readonly<Record<string, Item>>, id: string, kind: string): Item => {
  if (!Object.hasOwn(records, id)) throw unknown(kind, id);
  return records[id]!;
};
