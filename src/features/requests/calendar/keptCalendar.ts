/**
 * How the calendar was left: its filter, its view and how far it was opened. It is there again however the user comes
 * back, and forgotten once somebody else is signed in.
 */
export const keptCalendar = new Map<string, unknown>();
