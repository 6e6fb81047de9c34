// The phone's web view brings this object along; the plugins themselves are loaded when they are first used.
interface Bridge { getPlatform(): 'android' | 'ios' | 'web', isNativePlatform(): boolean }

const bridge = (globalThis as { Capacitor?: Bridge }).Capacitor

/** The app runs on a phone, not in a browser. */
export const onPhone = bridge?.isNativePlatform() ?? false
const platform = bridge?.getPlatform() ?? 'web'
export const onIos = platform === 'ios'
export const onAndroid = platform === 'android'
