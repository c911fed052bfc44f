export const onNewTab = (_listener: () => void) => {};
