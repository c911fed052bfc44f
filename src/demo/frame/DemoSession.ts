import type { SessionSummary } from "../../source/contract/session";

/** Who is signed in to the demo. `server` is the address as it was typed. */
export type DemoSession = SessionSummary;
