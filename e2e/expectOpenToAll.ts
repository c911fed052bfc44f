import AxeBuilder from "@axe-core/playwright";
import type { Page } from "@playwright/test";
import { expect } from "./fixtures";

/** Nothing on the page shuts people out. `place` names it where a test looks at several. */
export const expectOpenToAll = async (page: Page, place = "page") => {
  const graveFaults = async () => {
    const { violations } = await new AxeBuilder({ page }).analyze();
    const grave = violations.filter(({ impact }) => impact === "critical" || impact === "serious");
    return grave.map(({ id, nodes }) => `${place}, ${id}: ${nodes[0]?.html}`);
  };
  // Text has too little contrast for the moment in which it fades, so one look may not be enough. A look takes seconds.
  await expect.poll(graveFaults).toEqual([]);
};
