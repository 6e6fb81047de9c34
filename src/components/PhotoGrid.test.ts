/*
 * Mounts the photo grid with ten and then with fifteen photos, and compares the number of images
 * and the text on the page before and after 展开 is tapped.
 */
import { createApp, nextTick } from 'vue'
import { expect, test } from 'vitest'
import PhotoGrid from './PhotoGrid.vue'

test('of many photos nine show until all are asked for', async () => {
  const draw = (count: number) => {
    document.body.innerHTML = '<main></main>'
    createApp(PhotoGrid, { photos: Array.from({ length: count }, (_, index) => `/files/${index}.jpg`) }).mount('main')
  }
  const seen = () => [document.querySelectorAll('img').length, document.body.textContent]
  // Ten is already more than nine, yet all ten show and no button appears.
  draw(10)
  expect(seen()).toEqual([10, ''])
  draw(15)
  expect(seen()).toEqual([9, '展开'])
  document.querySelector<HTMLElement>('.more')!.click()
  await nextTick()
  expect(seen()).toEqual([15, ''])
})
