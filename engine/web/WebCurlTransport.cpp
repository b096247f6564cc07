#include "engine/web/WebCurlTransport.h"

#include <curl/curl.h>

#include "engine/web/WebRequest.h"

namespace {

constexpr long maxRedirects = 5;
// After a server has been restarted, the library may try each idle connection in turn, and gives up after five. With
// more idle connections, a request could fail although the server is back.
constexpr long maxIdleConnections = 5;

// Returns a part of a URL, or an empty string if the URL can't be parsed.
std::string PartOf(const std::string& url, CURLUPart part) {
    std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> parts(curl_url(), curl_url_cleanup);
    char* text = nullptr;
    if (curl_url_set(parts.get(), CURLUPART_URL, url.c_str(), 0) || curl_url_get(parts.get(), part, &text, 0))
        return {};
    return std::unique_ptr<char, decltype(&curl_free)>(text, curl_free).get();
}

// Returns the last part of a URL's path, which names the game's request: "Login" for "https://game/api/Login/".
std::string RequestNameIn(const std::string& url) {
    std::string path = PartOf(url, CURLUPART_PATH);
    while (path.ends_with('/')) path.pop_back();
    return path.substr(path.rfind('/') + 1);
}

// Requests to this machine bypass the proxy set in the environment, which is meant for the outside world.
bool IsOnThisMachine(const std::string& url) {
    const std::string host = PartOf(url, CURLUPART_HOST);
    return host == "localhost" || host == "[::1]" || host.starts_with("127.");
}

}  // namespace

struct WebCurlTransport::Transfer {
    Transfer(CURLM* multi, WebRequest& request);
    ~Transfer();
    Transfer(const Transfer&) = delete;
    Transfer& operator=(const Transfer&) = delete;

    void MakeRoom();
    WebAnswer Answer(CURLcode result);

    static size_t OnBody(char* bytes, size_t, size_t count, void* transfer);
    static int OnSend(void* transfer, char*, char*, int, int);
    static int OnProgress(void* transfer, curl_off_t total, curl_off_t received, curl_off_t, curl_off_t);

    CURLM* multi;
    WebRequest& request;
    CURL* easy = curl_easy_init();
    curl_slist* headers = nullptr;
    std::string body;
    char error[CURL_ERROR_SIZE] = {};
};

WebCurlTransport::Transfer::Transfer(CURLM* multi, WebRequest& request) : multi(multi), request(request) {
    auto& options = request.Options();
    // Otherwise the library holds back a long body for up to a second, until the server agrees to take it.
    headers = curl_slist_append(headers, "Expect:");
    for (auto& header : options.headers) headers = curl_slist_append(headers, header.c_str());

    curl_easy_setopt(easy, CURLOPT_URL, request.Url().c_str());
    curl_easy_setopt(easy, CURLOPT_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
    curl_easy_setopt(easy, CURLOPT_FOLLOWLOCATION, 1L);
    curl_easy_setopt(easy, CURLOPT_MAXREDIRS, maxRedirects);
    // Otherwise a redirect, for example to https, turns a POST into a GET without its body.
    curl_easy_setopt(easy, CURLOPT_POSTREDIR, static_cast<long>(CURL_REDIR_POST_301 | CURL_REDIR_POST_302));
    if (IsOnThisMachine(request.Url())) curl_easy_setopt(easy, CURLOPT_NOPROXY, "*");
    curl_easy_setopt(easy, CURLOPT_TIMEOUT_MS, static_cast<long>(options.timeout * 1000));
    curl_easy_setopt(easy, CURLOPT_NOSIGNAL, 1L);
    // Dropping a request must not wait for a pending DNS lookup.
    curl_easy_setopt(easy, CURLOPT_QUICK_EXIT, 1L);
    curl_easy_setopt(easy, CURLOPT_HTTPHEADER, headers);
    curl_easy_setopt(easy, CURLOPT_ERRORBUFFER, error);
    curl_easy_setopt(easy, CURLOPT_PRIVATE, this);
    curl_easy_setopt(easy, CURLOPT_WRITEFUNCTION, OnBody);
    curl_easy_setopt(easy, CURLOPT_WRITEDATA, this);
    curl_easy_setopt(easy, CURLOPT_XFERINFOFUNCTION, OnProgress);
    curl_easy_setopt(easy, CURLOPT_XFERINFODATA, this);
    curl_easy_setopt(easy, CURLOPT_NOPROGRESS, 0L);
    if (request.Method() == WebMethod::Head) curl_easy_setopt(easy, CURLOPT_NOBODY, 1L);
    if (request.Method() == WebMethod::Post) {
        curl_easy_setopt(easy, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.SentBody().size()));
        curl_easy_setopt(easy, CURLOPT_POSTFIELDS, request.SentBody().data());
        curl_easy_setopt(easy, CURLOPT_PREREQFUNCTION, OnSend);
        curl_easy_setopt(easy, CURLOPT_PREREQDATA, this);
    }
    curl_multi_add_handle(multi, easy);
}

WebCurlTransport::Transfer::~Transfer() {
    curl_multi_remove_handle(multi, easy);
    curl_easy_cleanup(easy);
    curl_slist_free_all(headers);
}

size_t WebCurlTransport::Transfer::OnBody(char* bytes, size_t, size_t count, void* transfer) {
    auto& self = *static_cast<Transfer*>(transfer);
    if (count > self.request.Options().maxAnswer - self.body.size()) return 0;
    if (self.body.empty()) self.MakeRoom();
    self.body.append(bytes, count);
    return count;
}

// Runs before a POST is sent, also after each redirect. A redirect may lead to another server, but must still name the
// same request. Otherwise, a host could turn any request into the deletion of the player's account on another server.
int WebCurlTransport::Transfer::OnSend(void* transfer, char*, char*, int, int) {
    auto& self = *static_cast<Transfer*>(transfer);
    char* target = nullptr;
    curl_easy_getinfo(self.easy, CURLINFO_EFFECTIVE_URL, &target);
    const bool isSame = RequestNameIn(target) == RequestNameIn(self.request.Url());
    return isSame ? CURL_PREREQFUNC_OK : CURL_PREREQFUNC_ABORT;
}

// Reserves memory for the whole body, because moving a long response again and again as it grows would hold up frames.
void WebCurlTransport::Transfer::MakeRoom() {
    curl_off_t length = 0;
    curl_easy_getinfo(easy, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &length);
    if (length > 0) body.reserve(std::min<size_t>(length, request.Options().maxAnswer));
}

int WebCurlTransport::Transfer::OnProgress(void* transfer, curl_off_t total, curl_off_t received, curl_off_t,
                                           curl_off_t) {
    if (total > 0) static_cast<Transfer*>(transfer)->request.SetProgress(static_cast<float>(received) / total);
    return 0;
}

WebAnswer WebCurlTransport::Transfer::Answer(CURLcode result) {
    if (result == CURLE_WRITE_ERROR) return {.error = "the answer is too long"};
    if (result != CURLE_OK) return {.error = *error ? error : curl_easy_strerror(result)};
    long status = 0;
    curl_off_t length = -1;
    curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
    curl_easy_getinfo(easy, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &length);
    return {.status = static_cast<int>(status), .body = std::move(body), .contentLength = length};
}

WebCurlTransport::WebCurlTransport() {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    _multi = curl_multi_init();
    curl_multi_setopt(_multi, CURLMOPT_MAXCONNECTS, maxIdleConnections);
}

WebCurlTransport::~WebCurlTransport() {
    _transfers.clear();
    curl_multi_cleanup(_multi);
    curl_global_cleanup();
}

void WebCurlTransport::Send(WebRequest& request) {
    _transfers.push_back(std::make_unique<Transfer>(_multi, request));
    Work();
}

void WebCurlTransport::Drop(WebRequest& request) {
    std::erase_if(_transfers, [&](auto& transfer) { return &transfer->request == &request; });
}

bool WebCurlTransport::Update(int milliseconds) {
    if (milliseconds > 0) curl_multi_poll(_multi, nullptr, 0, milliseconds, nullptr);
    Work();
    Deliver();
    return !_transfers.empty();
}

void WebCurlTransport::Work() {
    int running = 0;
    curl_multi_perform(_multi, &running);
}

void WebCurlTransport::Deliver() {
    int left = 0;
    while (auto message = curl_multi_info_read(_multi, &left)) {
        if (message->msg != CURLMSG_DONE) continue;
        Transfer* transfer = nullptr;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
        auto answer = transfer->Answer(message->data.result);
        auto& request = transfer->request;
        // Drop the transfer first, so that a request sent by the response's handler finds the connection free.
        Drop(request);
        request.Finish(std::move(answer));
    }
}
