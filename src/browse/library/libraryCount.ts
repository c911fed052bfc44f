/** "2,500 titles · Comedy" */
export const libraryCount = (total: number | undefined, genre?: string) => {
  // Zero is a known total and reads "0 titles".
  if (total === undefined) return "Loading…";
  const count = `${total.toLocaleString()} ${total === 1 ? "title" : "titles"}`;
  // An empty genre counts as none.
  return genre ? `${count} · ${genre}` : count;
};
