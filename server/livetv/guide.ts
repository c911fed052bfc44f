/*
 * Answers the requests for live television: whether there is any, how long the guide reaches,
 * which channels there are and what they show. Channels and programme lists first go through
 * stationsFor, which leaves out what doesn't reach the user. Programmes aren't stored but worked
 * out from the schedule for each request, then filtered, sorted and cut into pages. Listing them
 * also notes their pictures in programmePictures, the one thing that is kept here between
 * requests.
 */
import type { BaseItemDtoQueryResult } from "@jellyfin/sdk/lib/generated-client/models";
import type { FastifyRequest } from "fastify";
import { createMemory } from "../createMemory";
import { dateText, idOf, readId } from "../formats";
import { createListReplies } from "../items/listReplies";
import { queryItems, toPage } from "../library/queryItems";
import { households, receivesSubscription } from "../memberTv/households";
import { bodyOf, viewerOf } from "../request/authorization";
import { type Fields, readFields } from "../request/fields";
import type { Server } from "../Server";
import type { State } from "../state";
import { FLAG_NAMES, programmes } from "./schedule";
import { type Station, stationsOf } from "./stations";
import { findProgramme, timers } from "./timers";

const DAY = 86_400_000;
/**
 * Bounds both the end date in GuideInfo and how far findProgrammes looks ahead, so that the two
 * agree.
 */
const GUIDE_DAYS = 7;

/** The pictures of programmes that have been listed: nobody asks for others. */
export const programmePictures = createMemory(() => new Map<string, string>());

/**
 * A flag that is sent as false counts like one that is missing: neither narrows the list.
 */
const flagsIn = (fields: Fields) => FLAG_NAMES.filter((name) => fields.flag(name));

/** The server calls a channel a film channel for what it shows now. */
const showsNow = (station: Station, flag: (typeof FLAG_NAMES)[number]) => {
  // A window of one millisecond finds just the programme on air, even one that begins at this very
  // moment. While a station rests it finds nothing.
  const now = Date.now();
  return programmes(station, now, now + 1, [flag]).length > 0;
};

/** The server translates the names of its own folders for each request, and has no words in other languages. */
const languageOf = ({ headers }: FastifyRequest) => /^(ar|fr|ja)\b/.exec(headers["accept-language"] ?? "")?.[0] ?? "en";

/** The stations that reach a user, out of a folder that the server looks for by its name. */
const stationsFor = (state: State, request: FastifyRequest) => {
  // A header of "fr-CA,en" counts as fr, and whatever doesn't begin with ar, fr or ja counts as
  // en. If that isn't the language of the channel folder, the user gets neither channels nor
  // programmes.
  if (languageOf(request) !== state.ways.channelsIn) return [];
  const subscribes = receivesSubscription(households(state), viewerOf(request));
  return stationsOf(state.scene.library).filter(({ subscribed }) => subscribes || !subscribed);
};

/**
 * Narrows in two steps: from and to limit which part of the schedule is worked out, then least and
 * most check each programme's own start and end.
 */
const findProgrammes = (state: State, request: FastifyRequest, fields: Fields) => {
  const now = Date.now();
  // Without channel ids the set is empty, which means all stations and not none.
  const ids = new Set(fields.list("channelIds").map(readId));
  const airing = fields.flag("isAiring");
  // The schedule gives whatever ends after this moment, so minEndDate goes before minStartDate.
  // However early the date asked for, it goes back one day at most.
  const from = airing
    ? now
    : Math.max(fields.date("minEndDate") ?? fields.date("minStartDate") ?? now - DAY, now - DAY);
  // Without maxStartDate the infinity gives way to the last day of the guide, which keeps the loop
  // over the schedule finite.
  const to = airing
    ? now + 1
    : Math.min(fields.date("maxStartDate") ?? Number.POSITIVE_INFINITY, now + GUIDE_DAYS * DAY);
  const flags = flagsIn(fields);
  // Needed besides from: with a minStartDate of 20:00, a programme from 19:30 to 20:15 still ends
  // after from, and only this limit drops it.
  const least = fields.date("minStartDate") ?? 0;
  const most = fields.date("maxEndDate") ?? Number.POSITIVE_INFINITY;
  // The programmes come station by station. Sorting by start mixes them, and those that start
  // together keep the order of their stations. This has to happen before the list is cut into
  // pages.
  return stationsFor(state, request)
    .filter(({ word }) => !ids.size || ids.has(idOf(word)))
    .flatMap((station) => programmes(station, from, to, flags))
    .filter(({ start, end }) => start >= least && end <= most)
    .sort((one, other) => one.start - other.start);
};

export const addGuide = ({ app, state }: Server) => {
  const { watchedBy, reply } = createListReplies(state);

  app.get("/LiveTv/Info", async () => ({
    Services: [{ Name: "Emby", Status: "Ok", HasUpdateAvailable: false, IsVisible: false, Tuners: [] }],
    IsEnabled: stationsOf(state.scene.library).length > 0,
    EnabledUsers: [],
  }));

  app.get("/System/Configuration/livetv", async () => ({
    TunerHosts: [{ Id: idOf("tuner"), Type: "m3u", FriendlyName: "Sample Television" }],
    ListingProviders: [{ Id: idOf("guide"), Type: "xmltv" }],
  }));

  app.get("/LiveTv/GuideInfo", async () => ({
    StartDate: dateText(Date.now()),
    EndDate: dateText(Date.now() + GUIDE_DAYS * DAY),
  }));

  app.get("/LiveTv/Channels", async (request) => {
    const { fields } = request;
    // Only the wish for favourites is passed on. Paging must wait until the stations are filtered,
    // or pages would come out short and the total too high.
    const query = readFields({
      recursive: "true",
      includeItemTypes: "TvChannel",
      isFavorite: fields.text("isFavorite"),
    });
    const flags = flagsIn(fields);
    const stations = new Map(stationsFor(state, request).map((station) => [idOf(station.word), station]));
    const channels = queryItems(state.library, query, watchedBy(viewerOf(request))).items;
    // A channel of the library is dropped if its station doesn't reach this user. With several
    // flags, what is on now must meet each of them.
    const wanted = channels.filter(({ Id }) => {
      const station = stations.get(Id);
      return station && flags.every((flag) => showsNow(station, flag));
    });
    return reply(request, toPage(wanted, fields));
  });

  // Serves both GET and POST, which differ only in where the fields come from: the query or the
  // body.
  const list = (request: FastifyRequest, fields: Fields): BaseItemDtoQueryResult => {
    const page = toPage(findProgrammes(state, request, fields), fields);
    const asked = fields.list("fields");
    const images = fields.flag("enableImages") !== false;
    // Timers are kept by their own id. Turned round, the map gives the timer for a programme's id
    // without a search for each item.
    const recorded = new Map([...timers(state)].map(([id, { programme }]) => [programme, id]));
    return {
      Items: page.items.map(({ item, picture }) => {
        // Runs after paging, so only pictures of programmes that are really sent become known.
        if (picture) programmePictures(state).set(item.Id, picture);
        // Taken out here and put back below only when asked for. Images work the other way round:
        // they are sent unless enableImages is false.
        const { Overview, Genres, ImageTags, BackdropImageTags, ChannelName, ChannelNumber, ...common } = item;
        return {
          ...common,
          ...(asked.includes("Overview") && { Overview }),
          ...(asked.includes("Genres") && { Genres }),
          ...(asked.includes("ChannelInfo") && { ChannelName, ChannelNumber }),
          ...(images && { ImageTags, BackdropImageTags }),
          ...(recorded.has(item.Id) && { TimerId: recorded.get(item.Id) }),
        };
      }),
      TotalRecordCount: page.total,
      StartIndex: page.start,
    };
  };
  app.get("/LiveTv/Programs", async (request) => list(request, request.fields));
  app.post("/LiveTv/Programs", async (request) => list(request, bodyOf(request)));
  // A single programme is sent whole, whatever fields the request names.
  app.get<{ Params: { programId: string } }>(
    "/LiveTv/Programs/:programId",
    async ({ params }) => findProgramme(state, params.programId).item,
  );
};
