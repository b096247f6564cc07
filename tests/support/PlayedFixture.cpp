#include "support/PlayedFixture.h"

#include "engine/EngineLoop.h"
#include "engine/Screen.h"
#include "engine/Steps.h"
#include "engine/Web.h"
#include "support/ScriptedTransport.h"

PlayedFixture::PlayedFixture() {
    EngineLoop::UseFixedTime();
    Web::Start(std::make_unique<ScriptedTransport>(
        [this](const WebRequest& request) { return answer ? answer(request) : std::nullopt; }));
}

PlayedFixture::~PlayedFixture() {
    Web::Stop();
    Screen::Close();
    EngineLoop::UseRealTime();
}

void PlayedFixture::Frame(int count) {
    while (count-- > 0) EngineLoop::Next();
}

void PlayedFixture::Play(const std::string& steps) {
    Steps(BINARY_DIR "/pictures").Play(steps);
}
