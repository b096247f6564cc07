#pragma once

#include <gtest/gtest.h>

#include "engine/objects/SceneObject.h"
#include "support/LogLines.h"
#include "support/TestFolder.h"

// An empty world, and the lines that are logged.
class EngineFixture : public testing::Test {
protected:
    EngineFixture();
    ~EngineFixture() override;

    static void Frame(int count = 1, float seconds = 0.05f);

    SceneObject& scene;
    LogLines log;
};

// Content that a test writes for itself.
class TestContent : public TestFolder {
public:
    TestContent();
    ~TestContent();
};
