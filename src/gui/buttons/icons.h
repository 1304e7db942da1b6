// Frames of the buttons' pictures. One that only a table or a single button shows is given there, by its number.
#pragma once

/// On small buttons.
namespace Icon {
constexpr int HANDLE = 69, CROSS = 74;
}

/// On push buttons.
namespace Seal {
constexpr int CHECK = 0, UPGRADE = 1, VIDEO = 2, CUP = 4, SYNC = 5, QUESTION = 6, CLOSE = 8, BACK = 10;
}
