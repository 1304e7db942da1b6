/*
 * Declares the letters of "ja" while a static constant is initialised.
 */
#include "../../shared/letters/letters.h"

[[maybe_unused]] static const bool areDeclared = declareLettersOf("ja");
