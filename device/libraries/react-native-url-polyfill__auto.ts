export {}; // the page has standard URLs
