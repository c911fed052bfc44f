/** A key that is pressed while a player is open. */
export type PlayerKey = {
  key: string;
  /** The number by which televisions tell their remote's keys. */
  code: number;
  /** It is being held down. */
  repeat: boolean;
  /** The focus is among the player's controls, or in a layer above. */
  onControls: boolean;
  preventDefault(): void;
};
