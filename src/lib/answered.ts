/** An answer that is there: whoever asks has it at once, where a promise keeps them waiting for a moment. */
export const answered = <Value>(value: Value): PromiseLike<Value> =>
  // biome-ignore lint/suspicious/noThenProperty: it stands where others give a promise
  ({ then: (take?: ((value: Value) => unknown) | null) => answered(take ? take(value) : value) }) as PromiseLike<Value>;
