/**
 * Image kinds to request, joined by commas as a query parameter takes them.
 */
export const IMAGE_TYPES = "Primary,Backdrop,Thumb,Logo";
