set(SHARED paleCogs coins air parts)
