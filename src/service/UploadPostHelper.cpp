/*
 * Writes a multipart form body in order: the texts, sorted by name as the map keeps them, then the
 * file, then a closing "Upload" field. Every part starts with the same boundary line, which must
 * match the one that the request's header names.
 */
#include "service/UploadPostHelper.h"

#include "platform/Clock.h"

namespace {
/// A quotation mark or a line break would end the name, and what follows it would be read as a header.
std::string quoted(const std::string& name) {
    std::string text = "\"";
    for (const char c : name) {
        switch (c) {
            case '"': text += "%22"; break;
            case '\r': text += "%0D"; break;
            case '\n': text += "%0A"; break;
            default: text += c;
        }
    }
    return text + '"';
}
}  // namespace

const std::string& UploadPostHelper::getBoundary() {
    // Made on the first call and kept, since header and body ask for it separately and have to get
    // the same text.
    static const std::string boundary = [] {
        std::string letters(32, ' ');
        for (char& letter : letters) letter = char('a' + int(Chance::next() * 25));
        return letters;
    }();
    return boundary;
}

Bytes UploadPostHelper::getPostData(const std::string& fileName, const Bytes& byteArray, Texts* parameters) {
    Texts none;
    Texts& texts = parameters ? *parameters : none;
    // Replaces a "Filename" that the caller has set, and stays in the caller's map afterwards.
    texts["Filename"] = fileName;

    ByteStream body;
    // Leaves the header line open, so that the file part can add its `filename`; each caller
    // writes the line breaks and the empty line that ends the headers.
    const auto begin = [&](const std::string& name) {
        body.writeText("--" + getBoundary() + "\r\nContent-Disposition: form-data; name=" + quoted(name));
    };
    for (const auto& [name, text] : texts) {
        begin(name);
        body.writeText("\r\n\r\n" + text + "\r\n");
    }
    begin("slide[image]");
    body.writeText("; filename=" + quoted(fileName) + "\r\nContent-Type: application/octet-stream\r\n\r\n");
    body.writeBytes(byteArray);
    body.writeText("\r\n\r\n");
    begin("Upload");
    // The two hyphens after the last boundary mark the end of the whole body.
    body.writeText("\r\n\r\nSubmit Query\r\n--" + getBoundary() + "--");
    return body.bytes();
}
