import type { Title } from "../../source/contract/titles";
import { comingLabel } from "../../source/releaseHint";
import { colors } from "../theme/tokens";
import { Chip } from "./Chip";

type ComingChipProps = { title: Pick<Title, "upcoming" | "releaseDate" | "year">; onArt?: boolean };

/** Tells when a title comes out; nothing for one that is out. */
export const ComingChip = ({ title, onArt }: ComingChipProps) =>
  title.upcoming ? <Chip label={comingLabel(title)} color={colors.warning} onArt={onArt} /> : null;
