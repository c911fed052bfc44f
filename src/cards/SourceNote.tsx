import type { StyleProp, TextStyle } from "react-native";
import type { Source } from "../source/contract/Source";
import { useSource } from "../source/SourceProvider";
import { T } from "../ui/primitives/T";
import { colors } from "../ui/theme/tokens";

type SourceNoteProps = { about: keyof NonNullable<Source["notes"]>; style?: StyleProp<TextStyle> };

/** Where a section's data comes from, if there is something to say about it. */
export const SourceNote = ({ about, style }: SourceNoteProps) => {
  const note = useSource().notes?.[about];
  if (!note) return null;
  return (
    <T size={12} color={colors.faint} style={style}>
      {note}
    </T>
  );
};
