export { requestFocus as returnFocus } from "../metrics/requestFocus";
