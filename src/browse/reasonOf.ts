/** What an error says, for a line that tells what failed. */
export const reasonOf = (error: unknown) => (error instanceof Error ? error.message : String(error));
