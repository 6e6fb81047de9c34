/*
 * Holds `toMapPoint` to three shifted cities and to one place outside the shifted area, which must
 * keep its coordinates.
 */
import { expect, test } from 'vitest'
import { toMapPoint } from './map'

test.each([
  ['Shanghai', 121.5272106, 31.1774276, 121.5315419, 31.1753040],
  ['Shenzhen', 113.912316, 22.543847, 113.9171765, 22.5407961],
  ['Beijing', 116.377817, 39.911954, 116.3840472, 39.9133455],
  ['Paris, where maps are not shifted', 2.3522, 48.8566, 2.3522, 48.8566],
])('the satellites\' coordinates find their place on the map: %s', (_name, longitude, latitude, x, y) => {
  const point = toMapPoint({ longitude, latitude })
  // Five digits allow a difference below 0.000005 degrees, roughly half a metre.
  expect(point.longitude).toBeCloseTo(x, 5)
  expect(point.latitude).toBeCloseTo(y, 5)
})
