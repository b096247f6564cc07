#include "client/events/RegistrationManager.h"

#include "base/FindValue.h"
#include "base/time/GameClock.h"
#include "client/events/RegistrationRequests.h"

RegistrationManager& RegistrationManager::Instance() {
    static RegistrationManager manager;
    return manager;
}

const Registration* RegistrationManager::Find(Registration::Type type, int designId) const {
    return Util::FindValue(_registrations, std::pair(type, designId));
}

const Registration* RegistrationManager::GetMissionRegistration(int missionId) const {
    return Find(Registration::mission, missionId);
}

const Registration* RegistrationManager::GetEventShopRegistration(int eventShopId) const {
    return Find(Registration::shopEventPopup, eventShopId);
}

const Registration* RegistrationManager::GetSpecialMissionRegistration(int specialMissionId) const {
    return Find(Registration::specialMission, specialMissionId);
}

const Registration* RegistrationManager::GetEventWorldRegistration(int eventWorldId) const {
    return Find(Registration::worldOpen, eventWorldId);
}

const Registration* RegistrationManager::GetInstantShopRegistration(int categoryId) const {
    return Find(Registration::instantShop, categoryId);
}

void RegistrationManager::SetRegistrationList(const std::vector<Registration>& registList, bool isClear) {
    if (isClear) _registrations.clear();
    for (auto& regist : registList) SetRegistration(regist);
}

void RegistrationManager::SetRegistration(const Registration& regist) {
    _registrations[{regist._type, regist._designId}] = regist;
}

bool RegistrationManager::RequestRegistration(const std::vector<Registration>& registrationList) const {
    if (registrationList.empty() || WebConnector::Instance().IsReq<WWWRegistration>()) return false;
    auto& request = WebConnector::Instance().Add<WWWRegistration>();
    request.GetReq()._registrationList = registrationList;
    request.Req();
    return true;
}

void RegistrationManager::RequestRegistration(const std::vector<int>& designIds, Registration::Type type) const {
    const auto now = Util::GetCurrentTime();
    std::vector<Registration> list;
    for (int id : designIds) list.push_back({type, id, now});
    RequestRegistration(list);
}
