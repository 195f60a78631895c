// A phone moves what scrolls beside the scripts.
export {}
