/** An installed app runs once. */
export const holdAlone = async (_name: string) => {};
