set(SHARED letters)
set(READS texts/ko.txt)
