/**
 * The server's endpoints, each with the data of a successful reply. Every file of this folder adds those of one module.
 * The name of an endpoint is also its path.
 */
export interface Endpoints {}

export type Endpoint = keyof Endpoints & string
