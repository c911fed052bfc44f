/** The format to ask a server's pictures in. Browsers name those that they know with each request. */
export const pictureFormat: string | undefined = undefined;
