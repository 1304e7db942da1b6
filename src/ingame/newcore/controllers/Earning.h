#pragma once

/// The sources of money and goods, as the statistics know them.
enum class Earning {
#define EARNING(source, name, isMoney) source,
#include "ingame/newcore/controllers/earnings.inc"
#undef EARNING
    COUNT
};
