/** What the app asks of a phone, and why: the reasons are read by whoever is asked for the permission. */
export interface Need {
  reason: string
  /** Names of Android's permissions. */
  android?: string[]
  /** The last Android that needs them. */
  until?: number
  /** Keys of Info.plist. */
  ios?: string[]
}

export const needs: Need[] = [
  {
    reason: '用于考勤打卡、现场签到和照片水印中的位置',
    android: ['ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION'],
    ios: ['NSLocationWhenInUseUsageDescription', 'NSLocationAlwaysAndWhenInUseUsageDescription'],
  },
  {
    reason: '用于扫描二维码和拍摄现场照片',
    android: ['CAMERA'],
    ios: ['NSCameraUsageDescription'],
  },
  {
    reason: '用于选择要上传的照片',
    ios: ['NSPhotoLibraryUsageDescription'],
  },
  {
    reason: '用于把拍摄的照片保存到相册',
    ios: ['NSPhotoLibraryAddUsageDescription'],
  },
  {
    reason: '用于录制语音消息',
    android: ['RECORD_AUDIO', 'MODIFY_AUDIO_SETTINGS', 'VIBRATE'],
    ios: ['NSMicrophoneUsageDescription'],
  },
  { reason: '用于确认是您本人在操作', ios: ['NSFaceIDUsageDescription'] },
  { reason: '用于提醒您有新的待办和消息', android: ['POST_NOTIFICATIONS'] },
  { reason: '用于安装新版本', android: ['REQUEST_INSTALL_PACKAGES'] },
  {
    // The plugin that downloads asks for both below Android 11, wherever the file goes.
    reason: '用于在 Android 10 及更早的手机上下载新版本',
    android: ['READ_EXTERNAL_STORAGE', 'WRITE_EXTERNAL_STORAGE'],
    until: 29,
  },
]

/** What plugins bring along, but the app does without: it plans no notices, and starts when its user does. */
export const declined = ['SCHEDULE_EXACT_ALARM', 'RECEIVE_BOOT_COMPLETED']

/** The oldest Android that all plugins run on. */
export const minSdk = 26

/** What Apple wants to know about the use of some functions of the system: the codes are its own. */
export const appleReasons: Record<string, string> = {
  NSPrivacyAccessedAPICategoryFileTimestamp: 'C617.1',
  NSPrivacyAccessedAPICategoryUserDefaults: 'CA92.1',
}
