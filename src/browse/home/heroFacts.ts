import type { Title } from "../../source/contract/titles";

/** Year, certification and genres, as far as they are known. */
export const heroFacts = ({ year, certification, genres }: Title) =>
  [year ? String(year) : "", certification, genres.slice(0, 2).join(" · ").toUpperCase()].filter(Boolean);
