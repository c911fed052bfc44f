import { readTextStream } from "../../../platform/textStream/readTextStream";
import type { SubtitleStreamEvent } from "../../contract/subtitles";
import { createNdjsonReader } from "./createNdjsonReader";

/** The events of a reply, handed on in the portions in which they arrive. */
export async function* readSubtitleEvents(reply: Response): AsyncGenerator<SubtitleStreamEvent[]> {
  const lines = createNdjsonReader();
  for await (const text of readTextStream(reply)) yield lines.push(text) as SubtitleStreamEvent[];
  // The last line may come without its end.
  yield lines.push("\n") as SubtitleStreamEvent[];
}
