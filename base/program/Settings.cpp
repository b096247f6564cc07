#include "base/program/Settings.h"

#include <fmt/format.h>

#include <map>

#include <fstream>

#include "base/program/ProgramFolder.h"
#include "base/text/Trim.h"

namespace fs = std::filesystem;

namespace {

using Values = std::map<std::string, std::string, std::less<>>;

Values values;

}  // namespace

void Settings::Load() {
    Load(FindAboveProgram("settings.txt"));
}

void Settings::Load(const fs::path& file) {
    std::ifstream stream(file);
    if (!stream) throw std::runtime_error(fmt::format("{} cannot be read", file.string()));

    Values read;
    int number = 0;
    for (std::string line; std::getline(stream, line);) {
        ++number;
        const std::string_view text = Trim(line);
        if (text.empty() || text[0] == '#') continue;
        const size_t equals = text.find('=');
        if (equals == text.npos) throw std::runtime_error(fmt::format("{}:{} has no \"=\"", file.string(), number));
        read.insert_or_assign(std::string(Trim(text.substr(0, equals))), Trim(text.substr(equals + 1)));
    }
    values = std::move(read);
}

const std::string& Settings::Get(std::string_view name) {
    auto value = values.find(name);
    if (value == values.end()) throw std::out_of_range(fmt::format("{} is missing from the settings", name));
    return value->second;
}
