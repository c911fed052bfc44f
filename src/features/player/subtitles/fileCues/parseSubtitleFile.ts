/*
 * A file that doesn't open with WEBVTT is read as SRT.
 */
import { parseSrt } from "./parseSrt";
import { parseVtt } from "./parseVtt";

export const parseSubtitleFile = (text: string) => (/^\ufeff?WEBVTT/.test(text) ? parseVtt(text) : parseSrt(text));
