/*
 * Applies the changes to a bare project text, puts an older entry into the result and applies them
 * again, which must restore that result.
 */
import { expect, test } from 'vitest'
import { projectFiles, withChanges } from './phoneProject.mjs'

test.each([
  {
    changes: projectFiles.android['android/app/src/main/AndroidManifest.xml'],
    made: 'android:allowBackup="true" android:name=".MainActivity"\n</manifest>',
    now: 'permission.CAMERA" />',
    earlier: 'permission.CAMERA" android:maxSdkVersion="28" />',
  },
  {
    changes: projectFiles.ios['ios/App/App/Info.plist'],
    made: '<string>en</string>\n<key>UISupportedInterfaceOrientations</key><array></array>\n</dict>\n</plist>',
    now: '用于录制视频的声音',
    earlier: '录音',
  },
])('a phone project made earlier has $now once, in place of $earlier', ({ changes, made, now, earlier }) => {
  const project = withChanges(made, changes)
  expect(project).toContain(now)
  // Also fails if the new entry is added while the older one stays.
  expect(withChanges(project.replace(now, earlier), changes)).toBe(project)
})
