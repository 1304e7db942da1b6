set(SHARED workshop)
