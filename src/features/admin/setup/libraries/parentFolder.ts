/** The folder around one of the server's, which may run on Windows. Null for where a path begins. */
export const parentFolder = (path: string): string | null => {
  const isDrive = /^[a-z]:[\\/]/i.test(path);
  const shortest = isDrive ? 3 : 1;
  const folder = path.length > shortest ? path.replace(/[\\/]+$/, "") || "/" : path;
  const end = Math.max(folder.lastIndexOf("/"), folder.lastIndexOf("\\"));
  if (end < 0 || folder === "/" || (isDrive && folder.length <= shortest)) return null;
  if (end === 0) return "/";
  const parent = folder.slice(0, end);
  return isDrive && parent.length === 2 ? `${parent}\\` : parent;
};
