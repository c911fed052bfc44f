import type { GlassBackdropProps } from "./glassBackdropProps";

/** Pages blur behind glass by the panel's own style, and Android's glass is nearly opaque. */
export const GlassBackdrop = (_props: GlassBackdropProps) => null;
