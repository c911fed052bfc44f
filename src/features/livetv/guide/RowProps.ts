import type { Channel, Program } from "../../../source/contract/livetv";

/** A choice in the guide: a programme, and where it is shown. */
export type Chosen = { program: Program; channel: Channel };

/** What a channel is drawn from, in the guide's rows and on a phone's cards. */
export type RowProps = {
  channel: Channel;
  /** Whether its programmes are known for the whole window. */
  guide: "loading" | "listed" | "failed";
  windowStart: number;
  now: number;
  /** The chosen programme, where it is one of this channel's. */
  chosenId?: string;
  recorded: ReadonlySet<string>;
  onChoose(chosen: Chosen): void;
  /** Shows later hours, or earlier ones. */
  onTurn(by: 1 | -1): void;
};
