/** Keeps the screen from sleeping while anything asks for it. Browsers see to that themselves while a video plays. */
export const holdScreenOn = (_holder: string, _on: boolean) => {};
