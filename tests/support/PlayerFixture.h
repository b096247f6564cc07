#pragma once

#include <fmt/ranges.h>

#include <string>
#include <vector>

#include "base/time/Clock.h"
#include "base/time/GameClock.h"
#include "client/events/RegistrationManager.h"
#include "client/player/Global.h"
#include "client/player/PlayerHooks.h"
#include "client/player/belongings/PartyManager.h"
#include "client/player/progress/StageManager.h"
#include "engine/device/Preferences.h"
#include "support/RecordedProgress.h"
#include "support/TablesFixture.h"

// A player who owns nothing yet, a clock that stands still, and tables that the test writes.
class PlayerFixture : public TablesFixture {
protected:
    PlayerFixture() {
        SetNow(DateTime(2024, 5, 10, 12));
        // No request is pending and no window is open. A test that wants to see what is sent or shown sets its own
        // hooks.
        hooks.isSpecialMissionProgressPending = [] { return false; };
        hooks.isInEditedParty = [](int64_t) { return std::nullopt; };
    }
    ~PlayerFixture() override {
        player = {};
        hooks = {};
        PartyManager::Instance() = {};
        StageManager::Instance() = {};
        RegistrationManager::Instance().ClearData();
        Preferences::Stop();
        Clock::Release();
    }

    // `now` is on the game clock, which is nine hours ahead of UTC.
    static void SetNow(DateTime now) { Clock::Hold(now.AddHours(-9)); }

    template <class T = Item>
    static Shared<T> Owned(int designId, int64_t count, int64_t prevCount = 0) {
        auto object = MakeShared<T>();
        object->_designId = designId;
        object->_count = count;
        object->_prevCount = prevCount;
        return object;
    }

    // The character's index is its design id times ten.
    Shared<Character> AddCharacter(int designId) {
        auto character = Owned<Character>(designId, 1);
        character->_idx = designId * 10;
        player._inventory._char.Add(character->_idx, character);
        return character;
    }

    Global& player = Global::Instance();
    PlayerHooks& hooks = PlayerHooks::Get();
    RecordedProgress progress;
};
