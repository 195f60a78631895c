// The services answer this address with this machine's hosts; without them the app's own settings hold.
