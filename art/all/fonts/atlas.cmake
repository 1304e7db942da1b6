set(SCALE 2)
set(SHARED letters)
set(LIBRARIES alphabet)
