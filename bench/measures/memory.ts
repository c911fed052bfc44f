/*
 * Opens 200 title pages one after the other by changing only the hash, and compares what is held
 * after the first 50 with what is held after all. Readings are taken back at home, after garbage
 * collection, so that they show what something still holds on to.
 */
import { connect } from "../../server/testing/connect";
import { createMeter } from "../createMeter";
import type { Measure } from "../Measure";

const EARLY = 50;
const LATE = 200;

/** Title pages that were visited long ago hold nothing. */
export const measure: Measure = async (stage) => {
  const { page, server, signIn, close } = await stage.open({ scene: "large" });
  try {
    const { read, userId } = await connect(server, "Ada", "desk");
    const { Items } = await read(`/Users/${userId}/Items?Recursive=true&IncludeItemTypes=Movie,Series&Limit=${LATE}`);
    await signIn();
    const meter = await createMeter(page);

    const visit = async (titles: { Id: string; Name: string }[]) => {
      for (const { Id, Name } of titles) {
        await page.evaluate((id) => {
          location.hash = `#/title/${id}`;
        }, Id);
        // Without this wait the hash could move on before a title has been drawn, and its page
        // would leave nothing to measure.
        await page.getByRole("heading", { level: 1, name: Name }).waitFor();
      }
      await page.evaluate(() => {
        location.hash = "#/home";
      });
      await page.getByTestId("home-screen").waitFor();
      await page.waitForTimeout(3000);
      return meter.held();
    };
    /** React holds the page that was left last, or no longer: with every other page. So one more is opened. */
    const visitAll = async ([last, ...titles]: typeof Items) => {
      // Of the first 50 titles, 49 are visited and read, then the one set aside. The reading with
      // fewer nodes is kept whole, so its three numbers belong together.
      const counts = [await visit(titles), await visit([last])];
      return counts.sort((one, other) => one.nodes - other.nodes)[0]!;
    };
    const early = await visitAll(Items.slice(0, EARLY));
    const late = await visitAll(Items.slice(EARLY));

    const compare = (what: string, unit: string, of: keyof typeof early, most: number) => ({
      what: `${what} after ${LATE} title pages`,
      value: late[of],
      beside: `after ${EARLY}`,
      base: early[of],
      unit,
      most,
    });
    return [
      compare("Memory held", "MB", "megabytes", 1.25),
      compare("Elements held", "", "nodes", 1.1),
      compare("Listeners held", "", "listeners", 1.1),
    ];
  } finally {
    await close();
  }
};
