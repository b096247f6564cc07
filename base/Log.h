#pragma once

#include <atomic>
#include <functional>
#include <string>
#include <string_view>

class TextArgument;

// The one logger. Never hand it a login id, a token, a mail text or a message body.
class Log {
public:
    enum class Level { Normal, Warning, Error };
    using Sink = std::function<void(Level, std::string_view)>;

    static void Normal(std::string_view msg);
    // Fills in the places of the text; see TextFormat.h.
    static void Format(std::string_view format, std::initializer_list<TextArgument> args);
    static void Warning(std::string_view msg);
    static void Error(std::string_view msg);
    static void UserDebugTest(std::string_view msg);

    static void LogEnable(bool isEnable) { _isEnable = isEnable; }

    // Sends every line to another place (tests read them); an empty sink is the standard error stream again.
    // Returns the sink that was there. The sink is called from any thread, one line at a time.
    static Sink SetSink(Sink sink);

    static inline std::atomic<bool> _isUserDebugTest = false;

private:
    static void Write(Level level, std::string_view msg);

    static inline std::atomic<bool> _isEnable = true;
};
