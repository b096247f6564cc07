#pragma once

#include <atomic>
#include <functional>
#include <string>
#include <string_view>

class TextArgument;

// The program's log. Never pass it a login id, a token, the text of a mail or a message body.
class Log {
public:
    enum class Level { Normal, Warning, Error };
    using Sink = std::function<void(Level, std::string_view)>;

    static void Normal(std::string_view msg);
    // Fills in the placeholders of the text; see TextFormat.h.
    static void Format(std::string_view format, std::initializer_list<TextArgument> args);
    static void Warning(std::string_view msg);
    static void Error(std::string_view msg);
    static void UserDebugTest(std::string_view msg);

    static void LogEnable(bool isEnable) { _isEnable = isEnable; }

    // Redirects every line to `sink`, for example to let tests read them; an empty sink restores the standard error
    // stream. Returns the previous sink. The sink can be called from any thread, but only for one line at a time.
    static Sink SetSink(Sink sink);

    static inline std::atomic<bool> _isUserDebugTest = false;

private:
    static void Write(Level level, std::string_view msg);

    static inline std::atomic<bool> _isEnable = true;
};
