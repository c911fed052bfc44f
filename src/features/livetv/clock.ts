const time = new Intl.DateTimeFormat(undefined, { hour: "numeric", minute: "2-digit" });

/** The time of day, as the device's language writes it. */
export const clock = (moment: number) => time.format(moment);

export const clockSpan = ({ start, end }: { start: number; end: number }) => `${clock(start)} – ${clock(end)}`;
