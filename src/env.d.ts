/**
 * Types every environment variable whose name begins with `VITE_` as a string.
 */
interface ImportMetaEnv extends Record<`VITE_${string}`, string> {}
