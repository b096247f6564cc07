#include "base/program/ProgramFolder.h"

#include <stdexcept>

#include <fmt/format.h>

namespace fs = std::filesystem;

fs::path ProgramFolder() {
    return fs::read_symlink("/proc/self/exe").parent_path();
}

fs::path FindAboveProgram(std::string_view name) {
    for (fs::path folder = ProgramFolder();; folder = folder.parent_path()) {
        if (fs::exists(folder / name)) return folder / name;
        if (folder == folder.parent_path())
            throw std::runtime_error(fmt::format("{} is neither in the program's folder nor in one above it", name));
    }
}
