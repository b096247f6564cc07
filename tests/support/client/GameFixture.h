#pragma once

#include <gtest/gtest.h>

#include "client/account/PopupPlatformLogin.h"
#include "client/connection/CheckRequestSpanTime.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/program/Program.h"
#include "engine/steps/Steps.h"
#include "phone/PhoneCalls.h"
#include "support/Paths.h"
#include "support/TestFolder.h"

// The whole game with its own server, and a new player who has just reached the main scene. For cases that a walk can't
// set up by taps. Pictures go to a folder named after the test suite.
class GameFixture : public testing::Test {
protected:
    GameFixture() {
        PopupPlatformLogin::IsAnswer = false;
        CheckRequestSpanTime::CheckDicClear();
        PhoneCalls::Take();
        program.Play(StepsScript::Read(SourcePath("tests/walks/parts/new-player.steps")));
    }

    static void Play(const std::string& steps) {
        const char* suite = testing::UnitTest::GetInstance()->current_test_suite()->name();
        Steps(BuildPath("pictures") / suite).Play(steps);
    }

    // Enters the main scene the way the game does after a battle.
    static void EnterMainAgain() {
        SceneDirector::ChangeScene("Main", SceneDirector::LoadingType::FadeEffect);
        Play("wait idle");
    }

    TestFolder folder;
    Program program{{.isOffscreen = true, .dataFolder = folder.path / "data"}};
};
