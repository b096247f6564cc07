#pragma once

#include <map>
#include <optional>
#include <utility>
#include <vector>

#include "protocol/missions/MissionData.h"
#include "protocol/missions/Registration.h"
#include "protocol/missions/SpecialMissionData.h"

// Knows when each mission, pass, offer and world with a per-player schedule started for this player.
class RegistrationManager {
public:
    // What the latest response has started for the player, until the main scene announces it.
    struct TempData {
        std::optional<MissionData> missionData;
        std::optional<SpecialMissionGroupData> specialMissionGroupData;
        std::vector<Registration> registrationList;

        explicit operator bool() const { return missionData || specialMissionGroupData || !registrationList.empty(); }
    };

    static RegistrationManager& Instance();
    void ClearData() { *this = {}; }

    const Registration* GetMissionRegistration(int missionId) const;
    const Registration* GetEventShopRegistration(int eventShopId) const;
    const Registration* GetSpecialMissionRegistration(int specialMissionId) const;
    const Registration* GetEventWorldRegistration(int eventWorldId) const;
    const Registration* GetInstantShopRegistration(int categoryId) const;

    void SetRegistrationList(const std::vector<Registration>& registList, bool isClear);
    void SetRegistration(const Registration& regist);

    // Sends one request at a time. Returns false if nothing was sent.
    bool RequestRegistration(const std::vector<Registration>& registrationList) const;
    void RequestRegistration(const std::vector<int>& designIds, Registration::Type type) const;

    void SetTempData(TempData data) { _tempData = std::move(data); }
    TempData GetTempData() { return std::exchange(_tempData, {}); }  // returns the data and clears it here

private:
    const Registration* Find(Registration::Type type, int designId) const;

    std::map<std::pair<Registration::Type, int>, Registration> _registrations;
    TempData _tempData;
};
