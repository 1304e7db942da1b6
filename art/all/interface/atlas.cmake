set(SHARED town woodwork logos)
