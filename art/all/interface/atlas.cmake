set(SHARED woodwork logos)
