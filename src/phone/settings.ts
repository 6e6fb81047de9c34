const given = import.meta.env

/** What an installation decides for itself: see ".env". */
export const settings = {
  /** The server's address; every request begins with it. */
  baseURL: given.VITE_BASE_URL,
  /** The address before stored pictures and attachments. */
  imgURL: given.VITE_IMG_URL,
  mapwebkey: given.VITE_MAP_KEY,
  weixinAppId: given.VITE_WEIXIN_APP_ID,
  weixinUniversalLink: given.VITE_WEIXIN_UNIVERSAL_LINK,
  weixinTokenUrl: given.VITE_WEIXIN_TOKEN_URL,
  weixinInfoUrl: given.VITE_WEIXIN_INFO_URL,
}
