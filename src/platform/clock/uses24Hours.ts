/** Whether the device shows the time in 24 hours; undefined where only the language tells. */
export const uses24Hours = async (): Promise<boolean | undefined> => undefined;
