set(SHARED paleCogs coins air parts drill strata pistons sea)
