#pragma once

#include "base/program/Settings.h"
#include "client/core/Config.h"
#include "client/core/ResManager.h"
#include "client/player/Global.h"
#include "client/program/InstallGame.h"
#include "client/shop/ShopManager.h"
#include "engine/device/Preferences.h"
#include "phone/PhoneAnswers.h"
#include "phone/PhoneCalls.h"
#include "support/Paths.h"
#include "support/client/ConnectionFixture.h"

// ConnectionFixture with the shipped tables, a player who is logged in, and a record of the calls to the phone's
// services.
class PhoneFixture : public ConnectionFixture {
protected:
    PhoneFixture() {
        Settings::Load(SourcePath("settings.txt"));
        auto noteToast = hooks.showToast;
        InstallGame();
        hooks.showToast = noteToast;
        TableManager::ClearData();
        TableManager::SetSource(&ResManager::GetTexts);
        TableManager::LoadPreloadData();
        TableManager::LoadCommonData();
        TableManager::LoadData();
        Global::Instance().Init();
        Global::Instance()._User._id = 4711;
        PhoneCalls::Take();
    }
    ~PhoneFixture() override {
        WebConnector::_accountPermission = accountPermission::ACCOUNT_USER;
        Config::_dicEnvironmentConfig = {};
        ShopManager::Instance().Init();
        Preferences::Stop();
    }

    // Returns the calls since last time that start with `beginning`, after giving the services time to respond.
    static std::string Heard(std::string_view beginning = "") {
        Frame(20);
        auto calls = PhoneCalls::Take();
        std::erase_if(calls, [&](auto& call) { return !call.starts_with(beginning); });
        return fmt::format("{}", fmt::join(calls, "; "));
    }
    static bool IsWaiting() { return Scenes::Current().FindDeep("Prefab_Indicator"); }
    static void SetTime(DateTime gameTime) { Clock::Hold(gameTime.AddHours(-9)); }
};
