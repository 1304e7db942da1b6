// Frames of the buttons' pictures. A frame that only one table or one button uses is written there as a plain number.
#pragma once

/// On small buttons.
namespace Icon {
constexpr int HANDLE = 69, CROSS = 74;
}

/// On push buttons.
namespace Seal {
constexpr int CHECK = 0, UPGRADE = 1, VIDEO = 2, CUP = 4, SYNC = 5, QUESTION = 6, CLOSE = 8, BACK = 10;
}
