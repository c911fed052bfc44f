const MB = 1024 ** 2;
const GB = 1024 ** 3;
const TB = 1024 ** 4;

/** "3.6 TB", "1.5 GB" or "300 MB", and never less than 1 MB. */
export const formatSize = (bytes: number) => {
  if (bytes >= TB) return `${(bytes / TB).toFixed(1)} TB`;
  return bytes >= GB ? `${(bytes / GB).toFixed(1)} GB` : `${Math.max(1, Math.round(bytes / MB))} MB`;
};
