import type { CapacitorConfig } from '@capacitor/cli'

export default {
  appId: 'com.zhubang.yunzhang',
  appName: '筑邦云账',
  webDir: 'dist',
  plugins: {
    // Requests go out through the phone itself, so the company's server needs no rules for other origins.
    CapacitorHttp: { enabled: true },
    Badge: { persist: true, autoClear: false },
    PushNotifications: { presentationOptions: ['badge', 'sound', 'alert'] },
  },
} satisfies CapacitorConfig
