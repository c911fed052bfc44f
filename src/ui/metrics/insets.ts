/** What a device's clock, rounded corners and home bar take of each side of the window. */
export type Insets = { top: number; right: number; bottom: number; left: number };
