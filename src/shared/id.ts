/** How the server names a record; empty for one that it doesn't have yet. */
export type Id = string | number
