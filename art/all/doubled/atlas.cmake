set(SCALE 3)  # the game shows these pictures at twice their size or more
