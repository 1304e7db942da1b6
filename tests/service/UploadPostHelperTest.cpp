/*
 * Checks the multipart form that the helper builds: its exact bytes, the escaping of file names,
 * and the letters of the boundary.
 */
#include "service/UploadPostHelper.h"

#include <gtest/gtest.h>

namespace {
std::string textOf(const Bytes& bytes) { return {bytes.begin(), bytes.end()}; }
}  // namespace

TEST(UploadPostHelper, LaysOutTheFormByteForByte) {
    UploadPostHelper::Texts texts = {{"payload_json", "{\"a\":\"ü\"}"}};
    const std::string& b = UploadPostHelper::getBoundary();
    // The picture holds a zero byte and a bare line feed, so a body cut at the zero or with
    // changed line ends would not match.
    EXPECT_EQ(textOf(UploadPostHelper::getPostData("schön.png", {0, 255, '\n'}, &texts)),
              "--" + b + "\r\nContent-Disposition: form-data; name=\"Filename\"\r\n\r\nschön.png\r\n" + "--" + b +
                  "\r\nContent-Disposition: form-data; name=\"payload_json\"\r\n\r\n{\"a\":\"ü\"}\r\n" + "--" + b +
                  "\r\nContent-Disposition: form-data; name=\"slide[image]\"; filename=\"schön.png\"\r\n" +
                  "Content-Type: application/octet-stream\r\n\r\n" + std::string("\0\xFF\n", 3) + "\r\n\r\n" + "--" +
                  b + "\r\nContent-Disposition: form-data; name=\"Upload\"\r\n\r\nSubmit Query\r\n--" + b + "--");
    // The call also writes the file name into the caller's own map.
    EXPECT_EQ(texts["Filename"], "schön.png");
}

TEST(UploadPostHelper, NamesCannotAddHeaders) {
    // A raw quote would end the file name and a raw line break would begin a new header.
    const std::string body = textOf(UploadPostHelper::getPostData("a\"\r\nX: b", {}));
    EXPECT_NE(body.find("filename=\"a%22%0D%0AX: b\"\r\n"), std::string::npos);
}

TEST(UploadPostHelper, TheBoundaryIsMadeOfLetters) {
    EXPECT_EQ(UploadPostHelper::getBoundary().size(), 32u);
    // The alphabet ends at y, so a z would fail.
    EXPECT_EQ(UploadPostHelper::getBoundary().find_first_not_of("abcdefghijklmnopqrstuvwxy"), std::string::npos);
}
