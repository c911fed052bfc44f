/** A request that carries a value as JSON. */
export const jsonInit = (value: unknown) => ({
  method: "POST",
  headers: { "Content-Type": "application/json" },
  body: JSON.stringify(value),
});
