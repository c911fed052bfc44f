/** Adds those fields to a new record that have a value: what nothing is known of is left out. */
export const withKnown = <Fields extends object>(record: Fields, fields: Partial<Fields>): Fields => {
  for (const name in fields) {
    const value = fields[name];
    if (value !== undefined) record[name] = value as Fields[typeof name];
  }
  return record;
};
