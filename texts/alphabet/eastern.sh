#!/bin/sh
# Prints every Chinese, Japanese or Korean character of the given files once, as a text of C++.
symbols=$(cat "$@" | LC_ALL=C.UTF-8 grep -oP '[\x{2E80}-\x{FFEF}]' | LC_ALL=C sort -u | tr -d '\n')
printf '"%s"\n' "$symbols"
