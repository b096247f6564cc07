#pragma once

#include "client/events/RegistrationManager.h"
#include "client/frame/windows/PopupBase.h"

struct InstantShop;

// Banners for what has just started for the player. After a moment they fly to their buttons.
class PopupFxNewEventOpen : public PopupBase {
public:
    void Init(const RegistrationManager::TempData& started);
    void Message(UIButton&) override {}

private:
    void ShowMission(const MissionData& mission);
    void ShowSpecialMission(const SpecialMissionGroupData& pass);
    void ShowShop(const Registration& registration);
    void ShowShop(const InstantShop& offer);
    void ShowWorldOpen(const Registration& registration);
    void ShowBanner(std::string_view banner, std::string_view label, int textId);
    void ShowAnimation();
    void Close();

    bool _isSpecialEvent = false;
};
