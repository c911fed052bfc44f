import type { Title } from "../../source/contract/titles";
import type { KeySize } from "../../ui/kit/keyLook";

export type TitleButtonProps = {
  title: Title;
  size?: KeySize;
  /** Another title may take its place while somebody hears what the button does, which therefore names it. */
  passing?: boolean;
  /** On a television, takes the focus when it is shown. */
  preferFocus?: boolean;
};
