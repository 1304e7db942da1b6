set(SHARED paleCogs coins air parts pistons sideBulb drill strata mill)
