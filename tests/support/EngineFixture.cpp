#include "support/EngineFixture.h"

#include "engine/Clip.h"
#include "engine/Engine.h"
#include "engine/Files.h"
#include "engine/Input.h"
#include "engine/Scenes.h"
#include "engine/Template.h"
#include "engine/Time.h"

EngineFixture::EngineFixture() : scene(Scenes::Current()) {}

EngineFixture::~EngineFixture() {
    Scenes::Clear();
    Input::Clear();
    Time::SetScale(1);
}

void EngineFixture::Frame(int count, float seconds) {
    while (count-- > 0) Engine::Frame(seconds);
}

TestContent::TestContent() {
    Clips::Clear();
    Templates::Clear();
    Files::AddRoot(path);
}

TestContent::~TestContent() {
    Files::RemoveRoots();
    Clips::Clear();
    Templates::Clear();
}
