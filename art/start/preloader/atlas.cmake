set(SHARED logos mill sea)
