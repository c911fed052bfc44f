// Image addresses carry the access token, and must not take it along into what the device keeps.
const tokenInAddress = /([?&]ApiKey=)[^&#"\\\s]*/gi;

/** A JSON text with the token taken out of every address. */
export const withoutToken = (json: string) => json.replace(tokenInAddress, "$1");

/** The same text with the present token, so that its addresses equal fresh ones and no picture loads twice. */
export const withToken = (json: string, token: string) =>
  json.replace(tokenInAddress, (_address, name: string) => name + encodeURIComponent(token));
