#include "client/account/AccountRequests.h"

#include "client/account/PlatformAccount.h"
#include "client/connection/ConnectionHooks.h"
#include "client/connection/RequestRecords.h"
#include "client/connection/WWWLoader.h"
#include "client/core/DBGameConfig.h"
#include "client/core/Option.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/player/Global.h"
#include "tables/TableManager.h"

template class RequestOf<WWWChangeName, ChangeNameReq, ChangeNameAck>;
template class RequestOf<WWWIntegration, IntegrationReq, IntegrationAck>;
template class RequestOf<WWWResetAccount, ResetAccountReq, ResetAccountAck>;
template class RequestOf<WWWClientSave, ClientSaveReq, ClientSaveAck>;
template class RequestOf<WWWClientSaveGet, ClientSaveGetReq, ClientSaveGetAck>;
template class RequestOf<WWWGetDBGameConfig, GetDBGameConfigReq, GetDBGameConfigAck>;
template class RequestOf<WWWGetNotice, GetNoticeReq, GetNoticeAck>;
template class RequestOf<WWWAddMonitHistory, AddMonitHistoryReq, AddMonitHistoryAck>;

namespace {

enum Text { integrationDone = 58010 };

}  // namespace

bool WWWChangeName::GetAckState(AckParam& ack) {
    if (ack._result < STATE_USERNAME_EXIST || ack._result > STATE_USERNAME_IMPOSSIBLE) return WWWData::GetAckState(ack);
    _refusal = std::exchange(ack._result, STATE_SUCCESS);
    return false;
}

bool WWWIntegration::GetAckState(AckParam& ack) {
    removeStaticIndicator();  // shown since the sign-in began
    const bool isAboutLinks = ack._result == STATE_SUCCESS || ack._result == STATE_ALREADY_PLATFORM_INTEGRATION ||
                              ack._result == STATE_ALREADY_PLATFORM_INTEGRATION_SELF;
    if (!isAboutLinks) return WWWData::GetAckState(ack);
    auto& hooks = ConnectionHooks::Get();
    if (ack._result != STATE_ALREADY_PLATFORM_INTEGRATION)  // that result: the sign-in belongs to another account
        hooks.showToast(std::string(TableManager::String(integrationDone)));
    hooks.showIntegration(GetReq(), GetAck());  // before _result is overwritten below
    ack._result = STATE_SUCCESS;
    return false;
}

void WWWResetAccount::Ack() {
    PlatformAccount::Forget();
    for (auto& forget : ConnectionHooks::Get().accountDeleted) Guarded(this, "the deletion", forget);
    SceneDirector::ChangeScene("Title", SceneDirector::LoadingType::FadeEffect);
}

// At a login, the saves held here may belong to another player, so they are replaced even if the response has none.
bool WWWClientSaveGet::HasRecords() {
    return _loader || !GetAck()._clientSaves.empty();
}

void WWWClientSaveGet::Ack() {
    Global::Instance()._gameData.SetClientSave(std::move(GetAck()._clientSaves), true);
}

void WWWGetDBGameConfig::Ack() {
    DBGameConfig::_list = std::move(GetAck()._list);
}

void WWWGetNotice::Ack() {
    auto& list = GetAck()._list;
    if (!list.empty()) ConnectionHooks::Get().showNotices(list);
}
