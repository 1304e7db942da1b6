set(SHARED letters)
set(READS texts/ja.txt)
