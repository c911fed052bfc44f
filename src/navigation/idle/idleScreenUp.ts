let up = false;

/** Whether the idle screen shows. The key that ends it does nothing else: what listens to keys asks here first. */
export const idleScreenUp = () => up;

export const setIdleScreenUp = (value: boolean) => {
  up = value;
};
