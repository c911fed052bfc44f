/** Room for one value, which can be emptied like a map. */
export const createSlot = <Value>() => {
  let held: Value | undefined;
  return {
    get: () => held,
    set(value: Value) {
      held = value;
    },
    clear() {
      held = undefined;
    },
  };
};
