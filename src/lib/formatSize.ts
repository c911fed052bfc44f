const GB = 1024 ** 3;
const MB = 1024 ** 2;

/** "1.5 GB" or "300 MB", and never less than 1 MB. */
export const formatSize = (bytes: number) =>
  bytes >= GB ? `${(bytes / GB).toFixed(1)} GB` : `${Math.max(1, Math.round(bytes / MB))} MB`;
