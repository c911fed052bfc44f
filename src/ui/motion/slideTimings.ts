/** How long one slide of art takes to fade into the next. */
const SLIDE_FADE_MS = 650;
const REDUCED_FADE_MS = 150;
/** How long a slide stays. */
const SLIDE_HOLD_MS = 9000;

export const fadeDuration = (reducedMotion: boolean) => (reducedMotion ? REDUCED_FADE_MS : SLIDE_FADE_MS);

export const autoplayDelay = (reducedMotion: boolean) => fadeDuration(reducedMotion) + SLIDE_HOLD_MS;
