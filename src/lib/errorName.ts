/** What a log may say of an error: its message can hold an address or a secret. */
export const errorName = (error: unknown) => (error instanceof Error ? error.name : "error");
