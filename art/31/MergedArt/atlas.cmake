set(SHARED woodwork paleCogs air parts)
