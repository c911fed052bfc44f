/*
 * Builds the requests for two live TV reads, the channel list and the programme guide, out of a
 * payload of unchecked values. Nothing is sent here: a builder returns a path, and for many
 * channels also a body, for its caller to send. A missing user, a bad id or a bad date throws
 * before any request exists, whereas a limit that is no number falls back to a default.
 */
import { IMAGE_TYPES } from "../library/fields";
import {
  asString,
  clampUnknownNumber,
  optionalIdList,
  optionalIsoDate,
  optionalNumber,
  type Payload,
} from "../payloadRules";
import type { BuiltRequest } from "../request/createConnection";
import { jsonInit } from "../request/jsonInit";
import { withQuery } from "../request/serverPath";

/**
 * Payload field to server parameter. An entry added here reaches both reads, in the address as
 * well as in the body, since `genreFlags` walks the whole map.
 */
const GENRE_FLAGS = {
  isMovie: "IsMovie",
  isSeries: "IsSeries",
  isSports: "IsSports",
  isNews: "IsNews",
  isKids: "IsKids",
};
const PROGRAM_FIELDS = "Overview,ChannelInfo,PrimaryImageAspectRatio,Genres";
/** More channel ids than this would make the address too long. */
const MOST_CHANNELS_IN_QUERY = 60;

/**
 * Anything but the boolean true, even the text "true", becomes undefined, so the filter is left
 * out instead of being sent as false.
 */
const onlyTrue = (value: unknown) => (value === true ? true : undefined);

const genreFlags = (payload: Payload) =>
  Object.fromEntries(Object.entries(GENRE_FLAGS).map(([field, name]) => [name, onlyTrue(payload[field])]));

export const liveTvChannels = (payload: Payload): BuiltRequest => {
  // A lean read sends no `Fields` at all and asks for one kind of image.
  const lean = payload.lean === true;
  return {
    path: withQuery("/LiveTv/Channels", {
      UserId: asString(payload, "userId"),
      AddCurrentProgram: payload.addCurrentProgram !== false,
      EnableImages: true,
      EnableUserData: true,
      ImageTypeLimit: 1,
      EnableImageTypes: lean ? "Primary" : IMAGE_TYPES,
      Fields: lean ? undefined : "PrimaryImageAspectRatio,ChannelInfo,Overview",
      Limit: clampUnknownNumber(payload.limit, 1, 2000, 500),
      StartIndex: optionalNumber(payload.startIndex),
      IsFavorite: onlyTrue(payload.isFavorite),
      ...genreFlags(payload),
    }),
  };
};

export const liveTvPrograms = (payload: Payload): BuiltRequest => {
  const UserId = asString(payload, "userId");
  // No list and an empty list mean the same: the join below gives "", which becomes undefined, so
  // the channels aren't narrowed down.
  const channelIds = optionalIdList(payload, "channelIds") ?? [];
  const Limit = clampUnknownNumber(payload.limit, 1, 5000, 1000);
  const dates = {
    MinStartDate: optionalIsoDate(payload, "minStartDate"),
    MaxStartDate: optionalIsoDate(payload, "maxStartDate"),
    MinEndDate: optionalIsoDate(payload, "minEndDate"),
    MaxEndDate: optionalIsoDate(payload, "maxEndDate"),
  };
  // 60 ids still travel in the address; the 61st moves the whole request into a body, where lists
  // are arrays instead of comma-separated text.
  if (channelIds.length > MOST_CHANNELS_IN_QUERY) {
    const body = {
      UserId,
      ChannelIds: channelIds,
      ...dates,
      ...genreFlags(payload),
      Limit,
      SortBy: ["StartDate"],
      EnableImages: true,
      ImageTypeLimit: 1,
      EnableImageTypes: IMAGE_TYPES.split(","),
      EnableUserData: true,
      EnableTotalRecordCount: false,
      Fields: PROGRAM_FIELDS.split(","),
    };
    return { path: "/LiveTv/Programs", init: jsonInit(body) };
  }
  // Images and user data are switched off explicitly in the short form. With `genres` it asks for
  // "ChannelInfo,Genres".
  const extent =
    payload.channelInfoOnly === true
      ? {
          Fields: payload.genres === true ? "ChannelInfo,Genres" : "ChannelInfo",
          EnableImages: false,
          EnableUserData: false,
        }
      : {
          Fields: PROGRAM_FIELDS,
          EnableImages: true,
          ImageTypeLimit: 1,
          EnableImageTypes: IMAGE_TYPES,
          EnableUserData: true,
        };
  return {
    path: withQuery("/LiveTv/Programs", {
      UserId,
      ...extent,
      EnableTotalRecordCount: false,
      SortBy: "StartDate",
      Limit,
      IsAiring: onlyTrue(payload.isAiring),
      ChannelIds: channelIds.join(",") || undefined,
      ...dates,
      ...genreFlags(payload),
    }),
  };
};
