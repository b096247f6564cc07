#pragma once

#include "client/core/ResManager.h"
#include "client/player/Global.h"
#include "client/program/InstallGame.h"
#include "engine/files/Files.h"
#include "engine/objects/Scenes.h"

// The game's own content and tables, and a player without anything, as long as it stands.
struct ShippedGame {
    ShippedGame() {
        InstallGame();
        Files::AddRoot("content");
        TableManager::SetSource(&ResManager::GetTexts);
        TableManager::ClearData();
        TableManager::LoadPreloadData();
        TableManager::LoadCommonData();
        TableManager::LoadData();
    }
    ~ShippedGame() {
        Scenes::Clear();
        Global::Instance() = {};
        TableManager::ClearData();
        Files::RemoveRoots();
    }
};
