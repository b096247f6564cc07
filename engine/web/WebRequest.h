#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/objects/Waitable.h"

class Web;

enum class WebMethod { Get, Head, Post };

struct WebOptions {
    std::vector<std::string> headers = {};  // such as "Cache-Control: no-store"
    double timeout = 30;                    // seconds for the whole exchange
    size_t maxAnswer = 64 << 20;            // maximum length of the response in bytes
    // Called during Web::Update when the response has come in. Not called if the request was cancelled.
    std::function<void()> whenDone = {};
};

struct WebAnswer {
    std::string error = {};  // why no response came; empty for a response with an error status
    int status = 0;
    std::string body = {};
    int64_t contentLength = -1;  // as stated by the server, or -1 if unknown
};

// A request to a web server, created by Web. It's cancelled when the last reference to it is gone.
class WebRequest : public Waitable, public std::enable_shared_from_this<WebRequest> {
public:
    WebRequest(WebMethod method, std::string url, std::string body, WebOptions options);
    ~WebRequest() override;

    bool IsDone() const override { return _isDone; }
    float Progress() const { return _isDone ? 1 : _progress; }
    void Cancel();

    const std::string& Error() const { return _answer.error; }
    int Status() const { return _answer.status; }
    const std::string& Body() const { return _answer.body; }
    // Moves a long body out instead of copying it; Body is empty afterwards.
    std::string TakeBody() { return std::move(_answer.body); }
    int64_t ContentLength() const { return _answer.contentLength; }
    // True if a response came and its status isn't an error.
    bool IsSuccess() const { return _isDone && _answer.error.empty() && _answer.status < 400; }
    std::string Failure() const;  // why the request didn't succeed, for the log

    WebMethod Method() const { return _method; }
    const std::string& Url() const { return _url; }
    const std::string& SentBody() const { return _sentBody; }
    const WebOptions& Options() const { return _options; }

    // Called by the transport.
    void SetProgress(float progress) { _progress = progress; }
    void Finish(WebAnswer answer);

private:
    friend Web;
    void End();

    WebMethod _method;
    std::string _url;
    std::string _sentBody;
    WebOptions _options;
    WebAnswer _answer;
    float _progress = 0;
    bool _hasAnswer = false;
    bool _isDone = false;
};
