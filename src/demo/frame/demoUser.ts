/** Who is signed in where nobody gives a name, and the server that they are at. Neither is asked for anything. */
export const DEMO_USER = "Ada";
export const DEMO_SERVER = "demo.velmoria.example";
