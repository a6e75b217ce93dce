import type { Component } from 'vue'

/** All pages but the two that open with the app. */
export const otherPages = import.meta.glob<{ default: Component }>([
  './pages/**/*.vue',
  '!./pages/Login/index.vue',
  '!./pages/Home/index.vue',
])
