#pragma once

#include <fmt/format.h>

#include <span>
#include <stdexcept>
#include <string>
#include <string_view>

// The command-line options that a program accepts. Each changes the program's Options when it is given.
template <class Options>
struct CommandLine {
    struct Option {
        std::string_view name, value, help;  // "--data", "DIR", ...; `value` is empty if the option takes none
        void (*take)(Options& options, const char* value);
    };

    // Throws std::invalid_argument with a message for the user.
    Options Read(std::span<const char* const> words) const {
        Options options;
        for (size_t i = 0; i < words.size(); ++i) {
            const Option& option = Find(words[i]);
            if (!option.value.empty() && ++i == words.size())
                throw std::invalid_argument(fmt::format("{0} needs a value: {0} {1}", option.name, option.value));
            option.take(options, words[i]);
        }
        return options;
    }

    std::string Help() const {
        std::string text;
        for (auto& option : known)
            text += fmt::format("  {:<18}{}\n", fmt::format("{} {}", option.name, option.value), option.help);
        return text;
    }

    std::span<const Option> known;

private:
    const Option& Find(std::string_view name) const {
        for (auto& option : known)
            if (option.name == name) return option;
        throw std::invalid_argument(fmt::format("unknown option {}; --help lists all options", name));
    }
};
