#include "client/events/RegistrationRequests.h"

#include "client/connection/RequestRecords.h"
#include "client/events/RegistrationManager.h"
#include "client/missions/MissionListManager.h"
#include "client/missions/MissionProgressManager.h"
#include "client/missions/SpecialMissionManager.h"
#include "client/shop/InstantShopInventory.h"

template class RequestOf<WWWGetRegistration, GetRegistrationReq, GetRegistrationAck>;
template class RequestOf<WWWRegistration, RegistrationReq, RegistrationAck>;

namespace {

void Store(const std::vector<Registration>& list, bool isClear) {
    RegistrationManager::Instance().SetRegistrationList(list, isClear);
    InstantShopInventory::Instance().LoadRegistration();
}

template <class T>
std::optional<T> FirstOf(const std::vector<T>& list) {
    return list.empty() ? std::nullopt : std::optional(list.front());
}

}  // namespace

void WWWGetRegistration::Ack() {
    if (auto& list = GetAck()._registrationList) Store(*list, true);
}

void WWWRegistration::Ack() {
    auto& ack = GetAck();
    Store(ack._registrationList, false);
    MissionListManager::Instance().SetMissionList(ack._listData, false);
    SpecialMissionManager::Instance().AddSpecialMissionGroup(ack._specialMissionGroupList);
    SpecialMissionManager::Instance().AddSpecialMissionReward(ack._specialMissionRewardList);
    MissionProgressManager::Instance().CheckHoldings();

    RegistrationManager::TempData started{FirstOf(ack._listData), FirstOf(ack._specialMissionGroupList),
                                          ack._registrationList};
    if (started) RegistrationManager::Instance().SetTempData(std::move(started));
}
