// What the game asks of the network and of other programs. Answers come between frames; a failure is an
// answer too.
#pragma once

#include "platform/ByteStream.h"
#include "platform/Value.h"

namespace Web {
struct Answer {
    int status = 0;  ///< of HTTP; 0 when no whole answer came back
    std::string body;
    bool isGood() const { return status >= 200 && status < 300; }
};
using Headers = std::map<std::string, std::string>;

void fetchJson(const std::string& url, std::function<void(std::optional<Value>)> answer);
void post(const std::string& url, const Headers& headers, Bytes body, std::function<void(const Answer&)> answer);

extern double patience;  ///< how many seconds a request may take

std::string encode(const std::string& text);                                  ///< as a part of an address
void openInBrowser(const std::string& url, std::function<void()> onFailure);  ///< only http and https addresses
void composeMail(const std::string& to, const std::string& subject, const std::string& body,
                 std::function<void()> onFailure);
}  // namespace Web
