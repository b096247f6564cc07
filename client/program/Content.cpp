#include "client/program/Content.h"

#include <fmt/format.h>

#include "base/program/ProgramFolder.h"
#include "engine/files/Files.h"
#include "engine/files/Pack.h"

namespace {

void AddPack(std::string_view name) {
    auto file = Files::Load(ProgramFolder() / name);
    auto pack = file ? Pack::Open(file, name) : nullptr;
    if (!pack) throw std::runtime_error(fmt::format("{} is missing from the program's folder, or damaged", name));
    Files::AddRoot(pack);
}

}  // namespace

void Content::AddBuiltIn() {
    AddPack("builtin.zip");
}

void Content::AddAll() {
    Files::AddRoot(FindAboveProgram("content"));
    AddPack("tables.zip");  // contains the merged texts of all languages
}
