// What the generated projects say, and what they say for this app.
import { readFileSync } from 'node:fs'
import { ground } from './phonePictures.mjs'

/**
 * Read when the module loads and relative to the current directory, so the scripts must be started
 * in the project's root. Both platforms get both values: versionCode also becomes
 * CURRENT_PROJECT_VERSION, and version also becomes MARKETING_VERSION.
 */
const { version, versionCode } = JSON.parse(readFileSync('package.json', 'utf8'))

/**
 * Each name becomes a manifest entry of its own. Taking one out here doesn't take it out of a
 * project that already has it, since the changes only add or replace.
 */
const permissions = ['CAMERA', 'ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION']
/**
 * From Android 11 on, an app finds other apps' activities for these intents only if its manifest
 * declares them under queries. Each piece ends its own line, because entry() puts the closing tag
 * right after the text.
 */
const cameras = ['IMAGE_CAPTURE', 'VIDEO_CAPTURE'].map(
  name => `        <intent><action android:name="android.media.action.${name}" /></intent>\n`,
)

const nearby = '用于查找附近的地点并计算距离'

/**
 * iOS ends an app that reaches for the camera, microphone or photos without the matching text. The
 * last key is no purpose, but has the same form of key and string. The texts go into the XML
 * unescaped.
 */
const purposes = {
  NSCameraUsageDescription: '用于扫描二维码和条形码，以及拍摄要上传的照片和视频',
  NSMicrophoneUsageDescription: '用于录制视频的声音',
  NSPhotoLibraryUsageDescription: '用于选择要上传的照片和视频',
  NSPhotoLibraryAddUsageDescription: '用于把图片保存到相册',
  NSLocationWhenInUseUsageDescription: nearby,
  // Never shown, but the App Store wants it, since the plug-in could ask.
  NSLocationAlwaysAndWhenInUseUsageDescription: nearby,
  UIUserInterfaceStyle: 'Light',
}

/** Xcode takes a file into the app when its project names it in these four places. */
const privacyManifest = [
  [
    '/* End PBXBuildFile section */',
    '0E5A10022FF0000000000001 = {isa = PBXBuildFile; fileRef = 0E5A10012FF0000000000001; };',
  ],
  [
    '/* End PBXFileReference section */',
    '0E5A10012FF0000000000001 = {isa = PBXFileReference; lastKnownFileType = text.xml; path = PrivacyInfo.xcprivacy; sourceTree = "<group>"; };',
  ],
  ['2FAD9762203C412B000D30F8 /* config.xml */,', '0E5A10012FF0000000000001,'],
  ['2FAD9763203C412B000D30F8 /* config.xml in Resources */,', '0E5A10022FF0000000000001,'],
].map(([mark, line]) => [mark, `${line}\n${mark}`])

/** Takes the place of the entry that an earlier run has written, or else comes last in its file. */
const entry = (start, text, end) => [
  new RegExp(`${start}[\\s\\S]*?${end}\\n|(?=</manifest>|</dict>\\n</plist>)`),
  `${start}${text}${end}\n`,
]

/**
 * Each file has a list of pairs: what the generated project says, and what shall stand there.
 * Several wanted texts contain their own mark, so that later changes, and later runs, still find
 * it.
 */
export const projectFiles = {
  android: {
    'android/app/build.gradle': [
      [/versionCode \d+/, `versionCode ${versionCode}`],
      [/versionName ".*"/, `versionName "${version}"`],
    ],
    'android/app/src/main/AndroidManifest.xml': [
      [
        'android:allowBackup="true"',
        'android:allowBackup="false"\n        android:dataExtractionRules="@xml/data_extraction_rules"',
      ],
      [
        'android:name=".MainActivity"',
        'android:name=".MainActivity"\n            android:screenOrientation="portrait"',
      ],
      ...permissions.map(name =>
        entry(`    <uses-permission android:name="android.permission.${name}"`, '', ' />'),
      ),
      entry('    <uses-feature android:name="android.hardware.camera"', ' android:required="false"', ' />'),
      entry('    <queries>\n', cameras.join(''), '    </queries>'),
    ],
    'android/app/src/main/res/values/ic_launcher_background.xml': [['#FFFFFF', ground]],
    'android/app/src/main/res/values/styles.xml': [
      [
        'Theme.AppCompat.DayNight.NoActionBar">',
        `Theme.AppCompat.Light.NoActionBar">
        <item name="android:forceDarkAllowed">false</item>
        <item name="android:windowBackground">@android:color/white</item>`,
      ],
      [
        '"Theme.SplashScreen">',
        `"Theme.SplashScreen">
        <item name="windowSplashScreenBackground">@color/ic_launcher_background</item>`,
      ],
    ],
  },
  ios: {
    'ios/App/App.xcodeproj/project.pbxproj': [
      [/CURRENT_PROJECT_VERSION = .*;/g, `CURRENT_PROJECT_VERSION = ${versionCode};`],
      [/MARKETING_VERSION = .*;/g, `MARKETING_VERSION = ${version};`],
      ...privacyManifest,
    ],
    'ios/App/App/Info.plist': [
      ['<string>en</string>', '<string>zh_CN</string>'],
      [
        /<key>UISupportedInterfaceOrientations<\/key>[\s\S]*?<\/array>/,
        '<key>UISupportedInterfaceOrientations</key>\n\t<array>\n\t\t<string>UIInterfaceOrientationPortrait</string>\n\t</array>',
      ],
      ...Object.entries(purposes).map(([key, text]) =>
        entry(`\t<key>${key}</key>\n\t<string>`, text, '</string>'),
      ),
    ],
  },
}

/** A file of a project, new or made by an earlier run, as this app wants it. */
export function withChanges(text, changes) {
  for (const [made, wanted] of changes) {
    // Without this test a second run would repeat additions: the text with screenOrientation still
    // contains the `.MainActivity` that it replaces.
    if (!text.includes(wanted)) text = text.replace(made, wanted)
    // A replacement that matches nothing returns the text as it was, so a template that has
    // changed shows up here, before the caller writes the file.
    if (!text.includes(wanted)) throw new Error(`There is no ${made} to change`)
  }
  return text
}
