/*
 * Compares the digests with Node's own for texts of 0 to 129 characters.
 */
import { createHash } from 'node:crypto'
import { expect, test } from 'vitest'
import { RSAencipher } from '@/session/password'
import { md5 } from './md5'

test('digests are right, whatever the length of the text', () => {
  expect(md5('')).toBe('d41d8cd98f00b204e9800998ecf8427e')
  expect(RSAencipher('123456')).toBe('49ba59abbe56e057')
  // The Chinese characters take three bytes each, so the texts grow across several 64-byte blocks.
  const texts = Array.from({ length: 130 }, (_, length) => '密码x7'.repeat(40).slice(0, length))
  expect(texts.map(md5)).toEqual(texts.map(text => createHash('md5').update(text).digest('hex')))
})
