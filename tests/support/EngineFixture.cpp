#include "support/EngineFixture.h"

#include <filesystem>
#include <fstream>

#include "base/Log.h"
#include "engine/Engine.h"
#include "engine/Files.h"
#include "engine/Scenes.h"
#include "engine/Template.h"
#include "engine/Time.h"

EngineFixture::EngineFixture() : scene(Scenes::Current()) {
    Log::SetSink([this](Log::Level, std::string_view line) { log.emplace_back(line); });
}

EngineFixture::~EngineFixture() {
    Scenes::Clear();
    Time::SetScale(1);
    Log::SetSink(nullptr);
}

void EngineFixture::Frame(int count, float seconds) {
    while (count-- > 0) Engine::Frame(seconds);
}

bool EngineFixture::HasLogged(std::string_view part) const {
    return std::any_of(log.begin(), log.end(), [&](auto& line) { return line.find(part) != line.npos; });
}

TestContent::TestContent() : _folder(std::filesystem::temp_directory_path() / "emberstage-XXXXXX") {
    if (!mkdtemp(_folder.data())) throw std::runtime_error("no folder for the test's content");
    Templates::Clear();
    Files::AddRoot(_folder);
}

TestContent::~TestContent() {
    Files::RemoveRoots();
    Templates::Clear();
    std::filesystem::remove_all(_folder);
}

void TestContent::Write(const std::string& path, std::string_view text) const {
    std::filesystem::path file = std::filesystem::path(_folder) / path;
    std::filesystem::create_directories(file.parent_path());
    std::ofstream(file) << text;
}
