#pragma once

#include "engine/web/WebRequest.h"
#include "support/EngineFixture.h"

// The game as it is played off screen: every frame is 1/60 s long on all clocks and begins when the answers are in.
class PlayedFixture : public EngineFixture {
protected:
    PlayedFixture();
    ~PlayedFixture() override;

    static void Frame(int count = 1);
    // See engine/steps/Steps.h. Throws what failed; pictures go to the build's folder.
    static void Play(const std::string& steps);

    // Stands in for the network. A request without an answer is never answered.
    std::function<std::optional<WebAnswer>(const WebRequest&)> answer;
};
