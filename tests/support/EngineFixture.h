#pragma once

#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "engine/SceneObject.h"

// An empty world, and the lines that were logged.
class EngineFixture : public testing::Test {
protected:
    EngineFixture();
    ~EngineFixture() override;

    static void Frame(int count = 1, float seconds = 0.05f);
    bool HasLogged(std::string_view part) const;

    SceneObject& scene;
    std::vector<std::string> log;
};

// Content that a test writes for itself; asked before the game's own.
class TestContent {
public:
    TestContent();
    ~TestContent();
    void Write(const std::string& path, std::string_view text) const;

private:
    std::string _folder;
};
