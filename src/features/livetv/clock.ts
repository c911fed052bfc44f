import { dayText } from "../../lib/countdown";
import { localDay } from "../../lib/days";

const time = new Intl.DateTimeFormat(undefined, { hour: "numeric", minute: "2-digit" });

/** The time of day, as the device's language writes it. */
export const clock = (moment: number) => time.format(moment);

type Span = { start: number; end: number };

export const clockSpan = ({ start, end }: Span) => `${clock(start)} – ${clock(end)}`;

/** "SAT JAN 3" */
export const dayOf = (moment: number) => dayText(localDay(moment), localDay());

/** The same with the day, for what isn't shown today. */
export const dayAndClockSpan = (span: Span) => {
  const isToday = [span.start, span.end].some((moment) => localDay(moment) === localDay());
  return isToday ? clockSpan(span) : `${dayOf(span.start)} · ${clockSpan(span)}`;
};
