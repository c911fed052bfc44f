/*
 * Draws a page, a list of layers and the layer outlet in one host, then checks which texts have no
 * `aria-hidden` ancestor as layers come and go. Layers are keyed by name, so the dialog keeps its
 * place between the second and the third call.
 */
import { cleanup, render, screen } from "@testing-library/react";
import { afterEach, expect, test } from "vitest";
import { T } from "../primitives/T";
import { Portal, PortalBase, PortalHost, PortalLayer } from "./Portal";

afterEach(cleanup);

const open = (...layers: [name: string, modal: boolean][]) => (
  <PortalHost>
    <PortalBase>
      <T>page</T>
    </PortalBase>
    {layers.map(([name, modal]) => (
      <Portal key={name} modal={modal}>
        <T>{name}</T>
      </Portal>
    ))}
    <PortalLayer />
  </PortalHost>
);

test("nobody hears what lies below a dialog, until it closes", () => {
  const { rerender } = render(open());
  const heard = (...layers: Parameters<typeof open>) => {
    rerender(open(...layers));
    return screen.getAllByText(/./).flatMap((text) => (text.closest("[aria-hidden=true]") ? [] : text.textContent));
  };
  expect(heard(["notice", false])).toEqual(["page", "notice"]);
  expect(heard(["dialog", true])).toEqual(["dialog"]);
  // The menu is modal, so it silences the page and the dialog. The notice above it is not, so the
  // menu is still heard.
  expect(heard(["dialog", true], ["menu", true], ["notice", false])).toEqual(["menu", "notice"]);
  expect(heard()).toEqual(["page"]);
});
