set(SHARED letters)
set(READS texts/zh.txt)
