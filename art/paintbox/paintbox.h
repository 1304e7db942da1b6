// All that a picture is painted with. art/README.md shows how.
#pragma once

#include <cmath>
#include <numbers>

#include "canvas.h"
#include "lettering.h"
#include "palette.h"
#include "parts.h"
#include "picture.h"
#include "scenery.h"
#include "turning.h"

using std::numbers::pi;
