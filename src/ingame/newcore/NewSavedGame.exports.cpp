// Export and import of saves. Each number takes 8 bytes, the highest first.
#include "ingame/newcore/NewSavedGame.h"
#include "localparams/ConstLibrary.h"
#include "localparams/LocalParams.h"
#include "platform/Bitmap.h"
#include "platform/Clock.h"
#include "platform/Folder.h"
#include "service/exports.h"
#include "service/formatting.h"
#include "service/numbers.h"

namespace {
constexpr size_t ROWS_OF_VERSION = 3;  // below the square that holds the save
// The upper 8 bits of a pixel are its opacity; the lower 24 carry the number.
constexpr uint32_t OPAQUE = 0xFF000000, COLOR = 0x00FFFFFF;
constexpr uint8_t SIGN = 0x80;  // bytes are signed numbers, moved up by 128 to make a color

// All printable characters except those that a mail program could take for markup.
constexpr std::string_view DIGITS =
    "!\"#$%'()*+,-./0123456789:;=?@ABCDEFGHIJKLMNOPQRSTUVWXYZ[\\]^_`abcdefghijklmnopqrstuvwxyz{|}~";
// 91 to the fifth power is 6,240,321,451, above the 4,294,967,296 values of 32 bits; four digits
// would give only 68,574,961.
static_assert(DIGITS.size() == 91);  // five digits hold 32 bits

void writeNumbers(const std::vector<double>& numbers, ByteStream& to) {
    for (const double number : numbers) to.writeDouble(number);
}
}  // namespace

// Cells, version and index go out in the order in which `importWorldSaveFromByteArray` reads them.
Bytes NewSavedGame::exportWorldSave2ByteArray(int worldIndex) const {
    const Slot& slot = slotOf(worldIndex);
    ByteStream to;
    Routines::writeArray2ByteArray(slot.cells, to);
    Routines::writeArray2ByteArray(Routines::transformSaveVersion2NumArray(slot.version), to);
    to.writeDouble(worldIndex);
    return to.takeBytes();
}

bool NewSavedGame::setAside(int worldIndex) {
    std::string file = "unreadable_" + Routines::showDateAsFileName(Clock::local(Clock::seconds()));
    while (Folder::own().exists(file + ".kvb")) file += '+';
    // The file is written before the slot is touched, so a failed write returns false and loses
    // nothing.
    if (!Folder::own().write(file + ".kvb", exportWorldSave2ByteArray(worldIndex))) return false;
    Slot& slot = slotOf(worldIndex);
    // Taking the previous save out leaves its place empty. If the save that comes back proves
    // unreadable too, the next call leaves the slot empty instead of bringing it up once more.
    static_cast<Save&>(slot) = std::exchange(slot.previous, {});
    return true;
}

/// A square holds the byte count and the bytes, one per pixel; the rows below it, the version and the world's index.
std::optional<Bitmap> NewSavedGame::exportWorldSave2BMD(int worldIndex) const {
    const Slot& slot = slotOf(worldIndex);
    ByteStream save;
    writeNumbers(slot.cells, save);
    const Bytes& bytes = save.bytes();
    const std::vector<double> version = Routines::transformSaveVersion2NumArray(slot.version);
    // The extra pixel holds the byte count. Two cells are 16 bytes, which need 17 pixels, so the
    // side is 5 and the picture is 5 by 8.
    const size_t side = size_t(std::ceil(std::sqrt(double(bytes.size() + 1))));
    // The byte count must fit into 24 bits, and the lower rows need two pixels besides the
    // version: its length and the world's index. With a side of 5 that leaves 13 parts.
    if (bytes.size() > COLOR || version.size() + 2 > ROWS_OF_VERSION * side) return {};

    Bitmap picture(int(side), int(side + ROWS_OF_VERSION), OPAQUE);
    uint32_t* pixel = picture.pixels().data();
    // The number is merged into a pixel that is already opaque, so it has to stay within 24 bits
    // to leave the opacity alone.
    const auto write = [&pixel](size_t number) { *pixel++ |= uint32_t(number); };
    write(bytes.size());
    // Flipping the top bit equals adding 128 to a signed byte: 0xFF, which is -1, becomes 127.
    for (const uint8_t byte : bytes) write(byte ^ SIGN);
    // Skips what is left of the square; with a side of 5 the lower rows begin at pixel 25.
    pixel = &picture.pixels()[side * side];
    write(version.size());
    for (const double part : version) write(size_t(part));
    write(size_t(worldIndex));
    return picture;
}

std::string NewSavedGame::exportWorldSave2String(int worldIndex) const {
    ByteStream save;
    writeNumbers(slotOf(worldIndex).cells, save);
    std::string text;
    text.reserve(save.left() / 4 * 5);
    // Cells take 8 bytes each, so the bytes divide into whole 32-bit words, and each cell becomes
    // ten characters.
    while (save.left()) {
        char word[5];
        uint32_t rest = save.readInt();
        // Filled from the end, so the highest digit comes first: 92 is 1 * 91 + 1 and gives three
        // times digit 0, then twice digit 1.
        for (size_t i = std::size(word); i-- > 0; rest /= DIGITS.size()) word[i] = DIGITS[rest % DIGITS.size()];
        text.append(word, std::size(word));
    }
    return text;
}

std::optional<int> NewSavedGame::importWorldSaveFromByteArray(Bytes bytes) {
    ByteStream from(std::move(bytes));
    std::vector<double> cells = Routines::readArray2ByteArray(from);
    const std::vector<double> version = Routines::readArray2ByteArray(from);
    const double worldIndex = from.readDouble();
    // One check after all three reads is enough: bytes that end too early are refused before any
    // slot changes.
    return from.hasRunOut() ? std::nullopt : receive(std::move(cells), version, worldIndex);
}

std::optional<int> NewSavedGame::importWorldSaveFromBMD(const Bitmap& picture) {
    const size_t side = size_t(picture.width());
    // The pixels are read through a bare pointer below, so the shape has to be right first.
    if (side == 0 || size_t(picture.height()) != side + ROWS_OF_VERSION) return {};
    const uint32_t* pixel = picture.pixels().data();
    const auto read = [&pixel] { return *pixel++ & COLOR; };

    ByteStream save;
    const size_t numBytes = read();
    // The count takes a pixel of the square itself: a side of 5 leaves room for 24 bytes at most.
    if (numBytes >= side * side) return {};
    for (size_t i = 0; i < numBytes; ++i) {
        const uint32_t color = read();
        if (color > 0xFF) return {};  // somebody has altered the picture
        save.writeByte(uint8_t(color ^ SIGN));
    }
    std::vector<double> cells(numBytes / sizeof(double));
    for (double& cell : cells) cell = save.readDouble();

    pixel = &picture.pixels()[side * side];
    const size_t numParts = read();
    // Keeps the version and the index after it within the three lower rows, and is checked before
    // memory is taken for the parts.
    if (numParts + 2 > ROWS_OF_VERSION * side) return {};
    std::vector<double> version(numParts);
    for (double& part : version) part = read();
    return receive(std::move(cells), version, read());
}

/// Accepts an imported save if it isn't empty and its world belongs to this game. Other games' worlds would end up in
/// the slots of ours.
std::optional<int> NewSavedGame::receive(std::vector<double> cells, const std::vector<double>& version,
                                         double worldIndex) {
    const bool hasVersion = !version.empty() && std::ranges::all_of(version, [](double part) {
        return part >= 0 && part == toWhole(part);
    });
    // The index is compared as a double, so a fraction or NaN matches no world and the conversions
    // to int below are exact.
    const bool hasWorld = std::ranges::any_of(ConstLibrary::worldsData, [worldIndex](const WorldProps& world) {
        return world.idOfWorld - 1 == worldIndex && world.idOfGameDefaultWorld == LocalParams::newDefaultWorld;
    });
    // Fewer than two cells count as no save, as in `doesSaveExist`. All checks come before the
    // first change, so a refused import leaves the slot as it was.
    if (cells.size() < 2 || !hasVersion || !hasWorld) return {};
    Slot& slot = slotOf(int(worldIndex));
    // Must come before the new cells are moved in, or the replaced save would be gone.
    keepAsPrevious(int(worldIndex));
    slot.cells = std::move(cells);
    slot.version = Routines::glueSaveDigits2String(version);
    return int(worldIndex);
}
