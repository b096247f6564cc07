#include "support/EngineFixture.h"

#include "engine/Device.h"
#include "engine/Engine.h"
#include "engine/Files.h"
#include "engine/Input.h"
#include "engine/Scenes.h"
#include "engine/Time.h"

EngineFixture::EngineFixture() : scene(Scenes::Current()) {
    Device::SetScreenSize(720, 1280);
}

EngineFixture::~EngineFixture() {
    Scenes::Clear();
    Input::Clear();
    Time::SetScale(1);
}

void EngineFixture::Frame(int count, float seconds) {
    while (count-- > 0) Engine::Frame(seconds);
}

TestContent::TestContent() {
    Files::AddRoot(path);
}

TestContent::~TestContent() {
    Files::RemoveRoots();
}
