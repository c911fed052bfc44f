// Where Metro begins the bundle of the phones and TVs.
import "./src/app/main";
