set(SHARED cogs coins rails)
