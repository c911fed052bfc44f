/** A choice among versions may also be a finished download, which this tells from the id of a server's version. */
export const copyChoice = (downloadId: string) => `offline:${downloadId}`;
