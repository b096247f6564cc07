#include "support/PlayedFixture.h"

#include "engine/EngineLoop.h"
#include "engine/Screen.h"
#include "engine/steps/Steps.h"
#include "engine/web/Web.h"
#include "support/Paths.h"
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
    Steps(BuildPath("pictures")).Play(steps);
}
