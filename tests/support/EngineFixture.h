#pragma once

#include <gtest/gtest.h>

#include "engine/objects/SceneObject.h"
#include "support/LogLines.h"
#include "support/TestFolder.h"

// An empty scene, and a record of what is logged.
class EngineFixture : public testing::Test {
protected:
    EngineFixture();
    ~EngineFixture() override;

    static void Frame(int count = 1, float seconds = 0.05f);

    SceneObject& scene;
    LogLines log;
};

// A content folder that the test fills itself.
class TestContent : public TestFolder {
public:
    TestContent();
    ~TestContent();
};
