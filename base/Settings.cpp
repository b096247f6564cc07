#include "base/Settings.h"

#include <fstream>

#include "base/Numbers.h"

namespace fs = std::filesystem;

namespace {

using Values = std::map<std::string, std::string, std::less<>>;

Values values;

// A deployment puts its own file beside the program, where it goes before the one that development uses.
fs::path NearestFile() {
    for (fs::path folder = fs::read_symlink("/proc/self/exe").parent_path();; folder = folder.parent_path()) {
        if (fs::exists(folder / "settings.txt")) return folder / "settings.txt";
        if (folder == folder.parent_path()) throw std::runtime_error("settings.txt is missing");
    }
}

}  // namespace

void Settings::Load() {
    Load(NearestFile());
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
    if (value == values.end()) throw std::out_of_range(fmt::format("The settings have no {}", name));
    return value->second;
}
