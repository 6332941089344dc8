// Loaded as one chunk, because most users see the second screen right after the first.
export { default as SignIn } from './SignIn.vue'
export { default as Startup } from './Startup.vue'
