set(SHARED cogs paleCogs coins rails coinTrack scaffold air parts hall pistons)
