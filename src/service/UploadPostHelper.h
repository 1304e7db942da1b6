#pragma once

#include "platform/ByteStream.h"

/// Builds the body of a request that uploads a file together with some texts, as a web form does.
class UploadPostHelper {
public:
    using Texts = std::map<std::string, std::string>;

    /// Separates the parts; the same for the whole run. The request names it in its header: "Content-Type:
    /// multipart/form-data; boundary=" and this.
    static const std::string& getBoundary();

    /// Adds the file's name to the parameters, as "Filename".
    static Bytes getPostData(const std::string& fileName, const Bytes& byteArray, Texts* parameters = nullptr);
};
