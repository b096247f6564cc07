#include "support/EngineFixture.h"

#include "engine/Engine.h"
#include "engine/device/Device.h"
#include "engine/files/Files.h"
#include "engine/input/Input.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/Time.h"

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
