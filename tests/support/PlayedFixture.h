#pragma once

#include "engine/web/WebRequest.h"
#include "support/EngineFixture.h"

// The game as it is played off screen: every frame counts as 1/60 s on all clocks and starts once all pending responses
// are in.
class PlayedFixture : public EngineFixture {
protected:
    PlayedFixture();
    ~PlayedFixture() override;

    static void Frame(int count = 1);
    // Plays the steps, which engine/steps/Steps.h describes. Throws if one fails. Pictures go to the build folder.
    static void Play(const std::string& steps);

    // Stands in for the network. A request for which this returns nullopt never gets a response.
    std::function<std::optional<WebAnswer>(const WebRequest&)> answer;
};
