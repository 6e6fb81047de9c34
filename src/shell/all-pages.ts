/*
 * Finds each page's script and view, as loaders keyed by path.
 */
import type { Component } from 'vue'
import type { PageClass } from './pages'

/**
 * Without the exclusion, tests would match too.
 */
export const scripts = import.meta.glob<{ default: PageClass }>(['../pages/*/*.ts', '!../pages/*/*.test.ts'])
export const views = import.meta.glob<{ default: Component }>('../pages/*/*.vue')
