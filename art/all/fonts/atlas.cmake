set(SCALE 2)
set(LIBRARIES alphabet)
