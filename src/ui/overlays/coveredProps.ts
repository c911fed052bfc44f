/*
 * Types what a component needs to hold children that something may cover.
 */
import type { ReactNode } from "react";

export type CoveredProps = { covered: boolean; children: ReactNode };
