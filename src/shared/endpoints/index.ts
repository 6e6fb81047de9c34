/**
 * The server's endpoints, each with the data of a successful reply. Every file of this folder adds those of one module.
 * The name of an endpoint is also its path.
 */
export interface Endpoints {}

export type Endpoint = keyof Endpoints & string

/** A part of a list that holds the count of all its rows */
export interface Counted<Row> {
  rows: Row[]
  total: number
}
