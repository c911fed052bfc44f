import { setFlagsFromString } from "node:v8";
import { createSampleServer } from "../../server/createSampleServer";
import { connect } from "../../server/testing/connect";
import { CARD_FIELDS } from "../../src/catalog/itemQueries/itemFields";
import { mapTitle } from "../../src/catalog/mapping/mapTitle";
import { picturesFrom } from "../../src/catalog/mapping/pictures";
import { gatesFor } from "../../src/jellyfin/capabilities/featureGates";
import { createImageUrls } from "../../src/jellyfin/images";
import type { ItemPage } from "../../src/jellyfin/items";
import type { Measure } from "../Measure";
import { median } from "../median";

const RUNS = 60;

const timed = <Answer>(task: () => Answer) => {
  const start = performance.now();
  const answer = task();
  return { answer, ms: performance.now() - start };
};

/** A page of the library as the server sends it. */
const readPage = async (items: number) => {
  const server = await createSampleServer({ scene: "large" });
  try {
    const { call, token, userId } = await connect(server, "Ada");
    const query = `Recursive=true&IncludeItemTypes=Movie&Limit=${items}&Fields=${CARD_FIELDS}`;
    const reply = await call(`/Users/${userId}/Items?${query}`);
    return { json: await reply.text(), session: { serverUrl: server.url, token } };
  } finally {
    await server.close();
  }
};

/** Turning a library's items into titles takes no longer than reading their JSON. */
export const measure: Measure = async () => {
  // Where the engine puts objects that may live long is a guess of each run, worth a third of the time.
  setFlagsFromString("--no-allocation-site-pretenuring");
  const { json, session } = await readPage(2000);
  const urls = createImageUrls({ gatesOf: () => gatesFor(null) });

  const runs = Array.from({ length: RUNS }, () => {
    const parsed = timed(() => JSON.parse(json) as ItemPage);
    const mapped = timed(() => {
      const pictures = picturesFrom(urls, session);
      return parsed.answer.Items.map((item) => mapTitle(item, pictures));
    });
    return { parse: parsed.ms, map: mapped.ms };
  }).slice(RUNS / 3); // the first ones warm up

  return [
    {
      what: "2,000 items into titles",
      value: median(runs.map(({ map }) => map)),
      beside: "parsing their JSON",
      base: median(runs.map(({ parse }) => parse)),
      unit: "ms",
      most: 1,
    },
  ];
};
