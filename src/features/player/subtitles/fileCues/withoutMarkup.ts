/*
 * Tags in angle brackets go first, then withoutCodes takes the rest.
 */
import { withoutCodes } from "../../../../source/playbackRules/cues/withoutCodes";

export const withoutMarkup = (text: string) => withoutCodes(text.replace(/<[^>]+>/g, ""));
