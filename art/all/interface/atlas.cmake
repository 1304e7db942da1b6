set(SHARED town woodwork logos letters)
set(LIBRARIES alphabet)
