/** A permission that the app needs. iOS shows `reason` to the user. */
export interface AppPermission {
  reason: string
  /** The names of Android's permissions. */
  android?: string[]
  /** The last Android API level that needs them. */
  until?: number
  /** The keys in Info.plist. */
  ios?: string[]
}

export const appPermissions: AppPermission[] = [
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
    // Below Android 11 the download plugin requires both, wherever it saves the file.
    reason: '用于在 Android 10 及更早的手机上下载新版本',
    android: ['READ_EXTERNAL_STORAGE', 'WRITE_EXTERNAL_STORAGE'],
    until: 29,
  },
]

/** Plugins' permissions that the app doesn't need: it neither schedules notifications nor starts after a reboot. */
export const removedPermissions = ['SCHEDULE_EXACT_ALARM', 'RECEIVE_BOOT_COMPLETED']

/** The lowest Android API level that all plugins support. */
export const minSdk = 26

/** Apple's codes for the reasons why the app uses certain system APIs. They go into the privacy manifest. */
export const appleReasons: Record<string, string> = {
  NSPrivacyAccessedAPICategoryFileTimestamp: 'C617.1',
  NSPrivacyAccessedAPICategoryUserDefaults: 'CA92.1',
}
