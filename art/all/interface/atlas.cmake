set(SHARED logos)
