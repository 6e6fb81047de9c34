const given = import.meta.env

/** What an installation decides for itself: see ".env". */
export const settings = {
  /** The server's address; every request begins with it. */
  baseURL: given.VITE_BASE_URL,
  /** The address before stored pictures and attachments. */
  imgURL: given.VITE_IMG_URL,
  /** The map web service, which tells addresses and distances, and its key. */
  mapURL: given.VITE_MAP_URL,
  mapwebkey: given.VITE_MAP_KEY,
  /** The pictures of the map, 256 pixels wide, by {z}, {x} and {y}; without it the map shows only its middle. */
  mapTiles: given.VITE_MAP_TILES,
  weixinAppId: given.VITE_WEIXIN_APP_ID,
  weixinUniversalLink: given.VITE_WEIXIN_UNIVERSAL_LINK,
  weixinTokenUrl: given.VITE_WEIXIN_TOKEN_URL,
  weixinInfoUrl: given.VITE_WEIXIN_INFO_URL,
  /** Tells the phone's public address and place, which go with an account switch. */
  ipURL: given.VITE_IP_URL,
  /** 售后电话 */
  hotline: given.VITE_HOTLINE,
  website: given.VITE_WEBSITE,
  /** ICP备案号 */
  icp: given.VITE_ICP,
  icpURL: given.VITE_ICP_URL,
  pushPrivacyURL: given.VITE_PUSH_PRIVACY_URL,
  mapPrivacyURL: given.VITE_MAP_PRIVACY_URL,
  weixinPrivacyURL: given.VITE_WEIXIN_PRIVACY_URL,
}
