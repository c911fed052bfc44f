/** Whether a name stands for a file of a folder itself, and can't lead out of it. */
export const isPlainName = (name: string) => name !== "" && name !== "." && name !== ".." && !/[/\\]/.test(name);
