/*
 * Tries out posting, fetching JSON and opening addresses, against a small HTTP server in this
 * process and a script in place of the system's opener. The server runs on a thread of its own and
 * hands each whole request to the test's function, whose string it sends back. A test starts a
 * call, lets Later::finish run the callback and only then looks at what this has stored. Callbacks
 * write to locals of the test, which must live until then.
 */
#include "platform/Web.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <chrono>
#include <filesystem>
#include <thread>

#include "platform/Folder.h"
#include "platform/Later.h"

namespace {
using Reply = std::function<std::string(const std::string& request)>;

std::string page(const std::string& status, const std::string& body, const std::string& header = "") {
    return "HTTP/1.1 " + status + "\r\nContent-Length: " + std::to_string(body.size()) + "\r\n" + header + "\r\n" +
           body;
}

/// Answers one request after the other on a port of its own.
class Server {
public:
    // Port 0 lets the system choose a free one, and getsockname reads back which it was. The
    // thread starts last, when the socket listens and the url is known, so a client can connect as
    // soon as the constructor returns.
    explicit Server(Reply reply) : reply_(std::move(reply)) {
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t length = sizeof address;
        auto* const place = reinterpret_cast<sockaddr*>(&address);
        EXPECT_EQ(bind(socket_, place, length), 0);
        EXPECT_EQ(listen(socket_, 8), 0);
        getsockname(socket_, place, &length);
        url = "http://127.0.0.1:" + std::to_string(ntohs(address.sin_port));
        thread_ = std::thread([this] {
            for (int client; (client = accept(socket_, nullptr, nullptr)) >= 0; close(client)) serve(client);
        });
    }
    ~Server() {
        // Shutdown wakes the thread from accept, and only then can join return. The socket is
        // closed last, as its number could otherwise be given to another file while the thread
        // still uses it.
        shutdown(socket_, SHUT_RDWR);
        thread_.join();
        close(socket_);
    }

    std::string url;

private:
    void serve(int client) {
        std::string request;
        std::vector<char> piece(1 << 16);
        while (!isWhole(request)) {
            const ssize_t count = recv(client, piece.data(), piece.size(), 0);
            if (count <= 0) return;
            request.append(piece.data(), size_t(count));
        }
        const std::string answer = reply_(request);
        for (size_t sent = 0; sent < answer.size();) {
            // A client that gives up in the middle of an answer would raise SIGPIPE here and end
            // the whole test program; with the flag, send just fails.
            const ssize_t count = send(client, answer.data() + sent, answer.size() - sent, MSG_NOSIGNAL);
            if (count <= 0) return;
            sent += size_t(count);
        }
    }

    static bool isWhole(const std::string& request) {
        const size_t head = request.find("\r\n\r\n"), length = request.find("Content-Length: ");
        if (head == std::string::npos) return false;
        // Without a length in the head, npos or a match in the body lies beyond head, and the
        // request ends with its blank line. Otherwise 4 skips that line and 16 the header's name:
        // with the head ending at 100 and a length of 5, the request is whole at 109 bytes.
        return length > head || request.size() >= head + 4 + size_t(std::atol(request.c_str() + length + 16));
    }

    const Reply reply_;
    const int socket_ = socket(AF_INET, SOCK_STREAM, 0);
    std::thread thread_;
};

Web::Answer post(const std::string& url, const Bytes& body = {}) {
    Web::Answer answer{-1, ""};
    Web::post(url, {}, body, [&](const Web::Answer& given) { answer = given; });
    Later::finish();
    return answer;
}
}  // namespace

TEST(Web, PostsAndAnswersBetweenFrames) {
    std::string request;
    const Server server([&](const std::string& heard) {
        request = heard;
        return page("204 No Content", "");
    });
    Bytes body(3 << 20, 'x');
    body[5] = 0;
    Web::Answer answer;
    Web::post(server.url + "/hook", {{"Content-Type", "text/cogs"}}, body,
              [&](const Web::Answer& given) { answer = given; });
    EXPECT_EQ(answer.status, 0);
    Later::finish();
    EXPECT_EQ(answer.status, 204);
    EXPECT_TRUE(answer.isGood());
    EXPECT_TRUE(request.starts_with("POST /hook "));
    EXPECT_NE(request.find("\r\nContent-Type: text/cogs\r\n"), std::string::npos);
    EXPECT_TRUE(request.ends_with("\r\n\r\n" + std::string(body.begin(), body.end())));
}

TEST(Web, FetchesJsonOrNothing) {
    Folder::own().append("secret", "\"secret\"");
    const std::string file = "file://" + std::filesystem::absolute(Folder::own().path()).string() + "/secret";
    const Server server([&](const std::string& request) {
        // Skips "GET " and stops at the next space: in "GET /news HTTP/1.1" that is at 9, which
        // leaves 5 characters, "/news".
        const std::string path = request.substr(4, request.find(' ', 4) - 4);
        if (path == "/news") return page("200 OK", "\"news\"");
        if (path == "/moved") return page("302 Found", "", "Location: /news\r\n");
        if (path == "/circle") return page("302 Found", "", "Location: /circle\r\n");
        // The file holds valid JSON, so following this redirect would give "secret" instead of
        // nothing.
        if (path == "/file") return page("302 Found", "", "Location: " + file + "\r\n");
        if (path == "/page") return page("200 OK", "<html>");
        return page("404 Not Found", "\"lost\"");
    });
    const std::vector<std::pair<std::string, std::string>> cases = {{server.url + "/news", "news"},
                                                                    {server.url + "/moved", "news"},
                                                                    {server.url + "/circle", ""},
                                                                    {server.url + "/file", ""},
                                                                    {server.url + "/page", ""},
                                                                    {server.url + "/lost", ""},
                                                                    {"http://127.0.0.1:1/", ""},
                                                                    {file, ""},
                                                                    {"no address", ""}};
    for (const auto& [url, text] : cases) {
        SCOPED_TRACE(url);
        // Neither outcome leaves "none" here, so a callback that is not called fails the test for
        // every address.
        std::optional<Value> answer = Value("none");
        Web::fetchJson(url, [&](std::optional<Value> given) { answer = std::move(given); });
        Later::finish();
        EXPECT_EQ(answer.has_value(), !text.empty());
        EXPECT_EQ(answer.value_or(Value()).text(), text);
    }
    EXPECT_EQ(post(file).body, "");
}

TEST(Web, GivesUpOnAnswersThatAreTooLongOrTooLate) {
    const Server endless([](const std::string&) { return page("200 OK", std::string(9 << 20, 'x')); });
    EXPECT_EQ(post(endless.url).status, 0);

    const Server slow([](const std::string&) {
        std::this_thread::sleep_for(std::chrono::milliseconds(500));
        return page("200 OK", "");
    });
    const double patience = std::exchange(Web::patience, .1);
    // The server still sleeps for this request when the next one connects, so that one waits for
    // both and needs the longer patience restored first.
    EXPECT_EQ(post(slow.url).status, 0);
    Web::patience = patience;
    EXPECT_EQ(post(slow.url).status, 200);
}

// The system's opener is replaced by a script that writes down what it is asked to open.
TEST(Web, OpensAddressesAndMailsWithoutAShell) {
    const std::string folder = std::filesystem::absolute(Folder::own().path()).string();
    // The address is written under another name and then moved, so opened() never reads half of
    // it.
    const std::string script =
        "#!/bin/sh\nprintf %s \"$1\" > '" + folder + "/new'\nmv '" + folder + "/new' '" + folder + "/opened'\n";
    Folder::own().append("xdg-open", script);
    std::filesystem::permissions(folder + "/xdg-open", std::filesystem::perms::owner_all);
    const std::string path = getenv("PATH");
    setenv("PATH", (folder + ":" + path).c_str(), 1);
    const auto opened = [] {
        // Waits about 5 seconds at most, 500 times 10 ms. Removing the file afterwards lets the
        // next call wait for a new one.
        for (int i = 0; i < 500 && !Folder::own().exists("opened"); ++i)
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        const auto address = Folder::own().readText("opened");
        Folder::own().remove("opened");
        return address.value_or("nothing");
    };

    const std::string address = "https://example.org/?a=1&b=$(id);'`id`'";
    int failures = 0;
    const auto fail = [&] { ++failures; };
    Web::openInBrowser(address, fail);
    EXPECT_EQ(opened(), address);
    for (const char* refused : {"file:///etc/passwd", "javascript:alert(1)", "-version", ""})
        Web::openInBrowser(refused, fail);
    // The ? and = of the recipient are escaped, or they would start a list of mail headers of
    // their own. A line break becomes the two bytes 0D 0A, and ö its two UTF-8 bytes.
    Web::composeMail("a?cc=b@example.org", "100 % & more", "One\nzwei, schön", fail);
    EXPECT_EQ(opened(),
              "mailto:a%3Fcc%3Db@example.org?subject=100%20%25%20%26%20more&body=One%0D%0Azwei%2C%20sch%C3%B6n");
    Web::composeMail("nobody", "", "", fail);
    Later::finish();
    EXPECT_EQ(5, failures);

    Folder::own().append("xdg-open", "exit 3\n");  // it has found no browser
    Web::openInBrowser(address, fail);
    setenv("PATH", "/nowhere", 1);
    Web::openInBrowser(address, fail);
    Later::finish();
    // Five came before: four refused addresses and the mail to "nobody". The exit code 3 and the
    // PATH without an opener add one each.
    EXPECT_EQ(7, failures);
    setenv("PATH", path.c_str(), 1);
}
