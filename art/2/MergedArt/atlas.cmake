set(SHARED paleCogs coins air parts drill pistons)
