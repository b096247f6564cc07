#pragma once

#include "client/core/ResManager.h"
#include "client/player/Global.h"
#include "client/program/InstallGame.h"
#include "engine/device/Device.h"
#include "engine/device/Preferences.h"
#include "engine/objects/Template.h"
#include "rules/EventBuffManager.h"
#include "support/client/FrameFixture.h"

// The shipped tables and templates, an empty main scene, and a player who owns what the test gives them. The test fails
// if a warning or error is left in the log at the end.
class ContentFixture : public FrameFixture {
protected:
    ContentFixture() {
        Device::Start({.dataFolder = _device.path, .isOffscreen = true});
        InstallGame();
        TableManager::SetSource(&ResManager::GetTexts);
        TableManager::LoadPreloadData();
        TableManager::LoadCommonData();
        TableManager::LoadData();
        inventory._char.SetLoaded();
        inventory._item.SetLoaded();
        Enter("Main");
    }
    ~ContentFixture() override {
        EXPECT_EQ(log.problems, std::vector<std::string>());
        Global::Instance() = {};
        EventBuffManager::Instance() = {};
        Preferences::Stop();
        TableManager::ClearData();
    }

    static SceneObject& Root() { return SceneBase::CurrentRoot(); }
    SceneObject& Make(const std::string& xml) {
        const std::string name = "Made" + std::to_string(++_made);
        content.Write(name + ".xml", xml);
        return Templates::Get(name)->Make(Root());
    }

    // The hero's index is its design id times ten.
    Shared<Character> GiveHero(int designId, int level = 1, int grade = 1) {
        auto hero = MakeShared<Character>();
        hero->_designId = designId;
        hero->_idx = designId * 10;
        hero->_count = 1;
        hero->_level = level;
        hero->_grade = grade;
        inventory._char.Add(hero->_idx, hero);
        return hero;
    }
    Shared<Item> GiveItem(int itemId, int64_t count) {
        auto item = ItemReward{itemId, count}.GetItem();
        if (auto money = std::dynamic_pointer_cast<ItemMoney>(item))
            inventory._itemMoney.Add(itemId, money);
        else
            inventory._item.Add(itemId, item);
        return item;
    }

    Inventory& inventory = Global::Instance()._inventory;

private:
    TestFolder _device;
    int _made = 0;
};
