/** How long a tab may take to read what it was given. */
const READ_MS = 60_000;

/**
 * Shows a server's file in a tab of its own. The tab gets the file and not its address, which may hold a token. Fails
 * when the file can't be had, or no tab opens.
 */
export const openDocument = async (url: string, type: string) => {
  const reply = await fetch(url);
  if (!reply.ok) throw new Error("The file couldn't be loaded.");
  const address = URL.createObjectURL(new Blob([await reply.arrayBuffer()], { type }));
  setTimeout(() => URL.revokeObjectURL(address), READ_MS);
  if (!window.open(address, "_blank")) throw new Error("The browser opened no tab.");
};
