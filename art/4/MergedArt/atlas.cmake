set(SHARED cogs paleCogs coins rails air parts hall)
