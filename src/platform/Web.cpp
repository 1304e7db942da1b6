/*
 * Sends HTTP requests and passes addresses to the browser or the mail program. `fetchJson` and
 * `post` copy what they need into a `Request` and give `Later::ask` a job that runs the blocking
 * `send`, along with the caller's function for the result. `openInBrowser` and `composeMail` check
 * or build an address and leave the rest to `handOver`, which differs by platform. A failed
 * transfer shows as status 0 in the `Answer`.
 */
#include "platform/Web.h"

#include <SDL.h>
#include <curl/curl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <thread>

#include "platform/Later.h"

namespace {
constexpr size_t LONGEST_ANSWER = 8 << 20;

// Set up before the first background thread and so torn down after the last one, which may still be sending.
const CURLcode isReady = curl_global_init(CURL_GLOBAL_DEFAULT);

// Owns copies, so the job does not depend on the caller's variables. `patience` is read when the
// request is made; changing it later affects only new requests.
struct Request {
    std::string url;
    Web::Headers headers;
    std::optional<Bytes> body;  // posted when there is one
    double patience = Web::patience;
};

size_t receive(const char* data, size_t, size_t length, void* text) {
    auto& body = *static_cast<std::string*>(text);
    // Returning less than `length` makes curl end the transfer with an error, so `send` gives
    // status 0 rather than a cut-off body.
    if (body.size() + length > LONGEST_ANSWER) return 0;
    body.append(data, length);
    return length;
}

Web::Answer send(const Request& request) {
    const std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> curl(curl_easy_init(), curl_easy_cleanup);
    if (isReady != CURLE_OK || !curl) return {};

    std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)> headers(nullptr, curl_slist_free_all);
    const auto addHeader = [&](const std::string& line) {
        headers.reset(curl_slist_append(headers.release(), line.c_str()));
    };
    for (const auto& [name, value] : request.headers) addHeader(name + ": " + value);
    addHeader("Expect:");  // a large body is sent at once, without waiting a second for permission

    Web::Answer answer;
    // `curl_easy_setopt` is variadic and converts nothing: a number must arrive as the long or
    // curl_off_t that its option expects, hence 1L and the casts.
    const auto set = [&](CURLoption option, auto value) { curl_easy_setopt(curl.get(), option, value); };
    set(CURLOPT_URL, request.url.c_str());
    set(CURLOPT_USERAGENT, "Gyrelore");
    set(CURLOPT_HTTPHEADER, headers.get());
    set(CURLOPT_PROTOCOLS_STR, "http,https");
    // An encrypted request is never redirected to an open address.
    set(CURLOPT_REDIR_PROTOCOLS_STR, request.url.starts_with("https:") ? "https" : "http,https");
    set(CURLOPT_FOLLOWLOCATION, 1L);
    set(CURLOPT_MAXREDIRS, 5L);
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_TIMEOUT_MS, long(request.patience * 1000));
    set(CURLOPT_WRITEFUNCTION, receive);
    set(CURLOPT_WRITEDATA, &answer.body);
    set(CURLOPT_NOPROGRESS, 0L);
    set(
        CURLOPT_XFERINFOFUNCTION,
        +[](void*, curl_off_t, curl_off_t, curl_off_t, curl_off_t) { return int(Later::isEnding()); });
    // An empty body still makes a POST. Curl does not copy the bytes, so `request` must live until
    // the transfer is over; the empty string stands in for a pointer that may be null.
    if (request.body) {
        set(CURLOPT_POST, 1L);
        set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(request.body->size()));
        set(CURLOPT_POSTFIELDS, request.body->empty() ? "" : reinterpret_cast<const char*>(request.body->data()));
    }
    // A status such as 404 is no error here and keeps its body. A timeout, an answer that is too
    // long or a 1 from the progress function is one, and what came so far is dropped.
    if (curl_easy_perform(curl.get()) != CURLE_OK) return {};
    long status = 0;
    curl_easy_getinfo(curl.get(), CURLINFO_RESPONSE_CODE, &status);
    answer.status = int(status);
    return answer;
}

/// Lines of a mail end with CR and LF.
std::string encodeLines(const std::string& text) {
    std::string encoded = Web::encode(text);
    // "a%0Ab" becomes "a%0D%0Ab"; going on 6 further, behind both codes, keeps the same %0A from
    // being found again.
    for (size_t i = 0; (i = encoded.find("%0A", i)) != std::string::npos; i += 6) encoded.insert(i, "%0D");
    return encoded;
}

#if defined(__linux__) && !defined(__ANDROID__)
/// SDL starts the desktop's opener too, but never hears that it has failed. An opener that still runs after a few
/// seconds has become the browser.
void handOver(std::string url, std::function<void()> onFailure) {
    char program[] = "xdg-open";
    char* const arguments[] = {program, url.data(), nullptr};
    pid_t opener = 0;
    if (posix_spawnp(&opener, program, nullptr, nullptr, arguments, environ) != 0)
        return Later::post(std::move(onFailure));
    const auto hasFailed = [opener] {
        int status = 0;
        // 100 looks 30 ms apart make about 3 seconds. While the opener runs, `waitpid` returns 0
        // and `status` stays 0, so running out of looks counts as success.
        for (int look = 0; look < 100 && !Later::isEnding() && waitpid(opener, &status, WNOHANG) == 0; ++look)
            std::this_thread::sleep_for(std::chrono::milliseconds(30));
        return status != 0;
    };
    Later::ask(hasFailed, [onFailure = std::move(onFailure)](bool isFailure) {
        if (isFailure) onFailure();
    });
}
#else
void handOver(const std::string& url, std::function<void()> onFailure) {
    if (SDL_OpenURL(url.c_str()) != 0) Later::post(std::move(onFailure));
}
#endif
}  // namespace

double Web::patience = 60;

void Web::fetchJson(const std::string& url, std::function<void(std::optional<Value>)> answer) {
    const auto fetch = [request = Request{url, {}, {}}] {
        const Answer text = send(request);
        // A failed request, a status outside 200 to 299 and broken JSON all give no value; a JSON
        // null gives a value that is nothing.
        return text.isGood() ? Json::parse(text.body) : std::nullopt;
    };
    Later::ask(fetch, std::move(answer));
}

void Web::post(const std::string& url, const Headers& headers, Bytes body, std::function<void(const Answer&)> answer) {
    Later::ask([request = Request{url, headers, std::move(body)}] { return send(request); }, std::move(answer));
}

std::string Web::encode(const std::string& text) {
    const std::unique_ptr<char, decltype(&curl_free)> encoded(curl_easy_escape(nullptr, text.c_str(), int(text.size())),
                                                              curl_free);
    return encoded.get();
}

void Web::openInBrowser(const std::string& url, std::function<void()> onFailure) {
    // Other schemes, such as file:, could make the system open something other than a web page.
    if (!url.starts_with("https://") && !url.starts_with("http://")) return Later::post(std::move(onFailure));
    handOver(url, std::move(onFailure));
}

void Web::composeMail(const std::string& to, const std::string& subject, const std::string& body,
                      std::function<void()> onFailure) {
    // The last @ parts name from domain. The halves are encoded apart, as encoding would turn the
    // @ itself into %40.
    const size_t at = to.rfind('@');
    if (at == std::string::npos) return Later::post(std::move(onFailure));
    const std::string address = encode(to.substr(0, at)) + "@" + encode(to.substr(at + 1));
    const std::string url = "mailto:" + address + "?subject=" + encode(subject) + "&body=" + encodeLines(body);
    handOver(url, std::move(onFailure));
}
