/** A failure in the app's own words. The status tells that the server has answered, and asking again won't help. */
export const refused = (message: string, status: number) => Object.assign(new Error(message), { status });
