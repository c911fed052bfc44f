import { googleCast } from "../../../platform/receivers/googleCast";
import { createGoogleCastPlayback } from "./createGoogleCastPlayback";

/** One for the app, since a receiver plays one title at a time. */
export const googlePlayback = createGoogleCastPlayback(googleCast);
