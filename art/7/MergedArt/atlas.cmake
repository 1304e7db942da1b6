set(SHARED cogs paleCogs coins air parts crystal sideBulb town)
