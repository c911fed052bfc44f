import type { Title } from "../../source/contract/titles";
import type { KeySize } from "../../ui/kit/keyLook";

export type TitleButtonProps = {
  title: Title;
  size?: KeySize;
  /** On a television, takes the focus when it is shown. */
  preferFocus?: boolean;
};
