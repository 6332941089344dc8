/** Both screens travel together: most who see the first one see the second right after it. */
export { default as SignIn } from './SignIn.vue'
export { default as Startup } from './Startup.vue'
