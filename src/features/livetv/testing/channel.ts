/*
 * Builds whole channels and programs for tests from a few values; the details are spread last, so
 * they override any default, even the id taken from the name.
 */
import type { Channel, Program } from "../../../source/contract/livetv";

export const channel = (name: string, details: Partial<Channel> = {}): Channel => ({
  id: name,
  number: "",
  name,
  category: "Live",
  hd: false,
  programs: [],
  favorite: false,
  airing: false,
  ...details,
});

export const program = (name: string, start: number, end: number, details: Partial<Program> = {}): Program => ({
  id: name,
  channelId: "one",
  name,
  start,
  end,
  description: "",
  category: "series",
  isNew: false,
  isLive: false,
  ...details,
});
