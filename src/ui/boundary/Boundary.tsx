import { Component, type ReactNode } from "react";

type BoundaryProps = {
  children: ReactNode;
  /** Stands in for what couldn't be drawn; nothing does without it. `again` draws it anew. */
  fallback?: (again: () => void) => ReactNode;
};

type BoundaryState = { failed: boolean };

/** Keeps a fault in one part of the app from taking the rest along. Only a class can hear of it. */
export class Boundary extends Component<BoundaryProps, BoundaryState> {
  override state: BoundaryState = { failed: false };

  static getDerivedStateFromError(): BoundaryState {
    return { failed: true };
  }

  private again = () => this.setState({ failed: false });

  override render() {
    const { children, fallback } = this.props;
    return this.state.failed ? fallback?.(this.again) : children;
  }
}
