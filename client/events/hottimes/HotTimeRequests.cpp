#include "client/events/hottimes/HotTimeRequests.h"

#include "base/Log.h"
#include "client/connection/RequestRecords.h"
#include "client/frame/windows/PopupManager.h"
#include "protocol/wire/JsonLists.h"
#include "rules/EventBuffManager.h"

template class RequestOf<WWWGetEventBuff, GetEventBuffReq, GetEventBuffAck>;

namespace {

EventBuffManager::Groups ReadGroups(std::string_view text) try {
    return text.empty() ? EventBuffManager::Groups() : JsonLists(text).Read<Shared<EventBuffGroup>>();
} catch (const std::exception& error) {
    Log::Warning(std::string("the hot times cannot be read: ") + error.what());
    return {};
}

}  // namespace

// If the response has no groups, the old ones stay. Requests may still name them: the server only refuses unknown
// groups while it has published some itself.
void WWWGetEventBuff::Ack() {
    auto groups = ReadGroups(GetAck()._strBuffGroupList);
    if (groups.empty()) return;
    EventBuffManager::Instance().SetBuffList(std::move(groups));
    PopupManager::Instance().PopupInvoke(&PopupBase::UpdateEventBuff, 0.1f);
}
