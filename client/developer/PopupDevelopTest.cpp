#include "client/developer/PopupDevelopTest.h"

#include "client/developer/PopupDevelopTestInput.h"
#include "client/developer/TestRequests.h"
#include "client/frame/developer/NetSimulator.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "engine/device/Device.h"

namespace {

template <class Request>
void Send(UIButton& button) {
    WebConnector::Instance().Add<Request>().Req(button);
}

void ResetCurrency(UIButton& button) {
    auto& request = WebConnector::Instance().Add<WWWTestGold>();
    request.GetReq()._isReset = true;
    request.Req(button);
}

void ResetStorage(UIButton& button) {
    auto& request = WebConnector::Instance().Add<WWWTestStorage>();
    request.GetReq()._itemId = -1;
    request.Req(button);
}

// The buttons that act at once. All others except SetCharMagic are named after the form that they open.
constexpr struct {
    std::string_view name;
    void (*send)(UIButton&);
} senders[] = {
    {"Gold&Cash", Send<WWWTestGold>},
    {"ResetCurrency", ResetCurrency},
    {"InvenMax", Send<WWWTestInvenMax>},
    {"TestItem", Send<WWWTestAddItem>},
    {"ResetItem", Send<WWWTestResetItem>},
    {"ResetStorage", ResetStorage},
    {"ResetChar", Send<WWWTestResetChar>},
    {"UpgradeReset", Send<WWWTestUpgrade>},
    {"AchievementReset", Send<WWWTestAchievement>},
    {"NetSimulator", [](UIButton&) { NetSimulator::Instance(); }},
};

}  // namespace

void PopupDevelopTest::InitPopup() {
    Fill::Show(Object(), "ScrollView", Device::IsEditor());
}

void PopupDevelopTest::Message(UIButton& button) {
    auto& popups = PopupManager::Instance();
    if (button.Name() == "Close") return popups.Close(Object());
    for (auto& [name, send] : senders)
        if (button.Name() == name) return send(button);

    const std::string_view form =
        button.Name() == "SetCharMagic" ? "SetCharacterMagic" : std::string_view(button.Name());
    if (auto type = FindEnum<PopupDevelopTestInput::InputType>(form))
        popups.Show<PopupDevelopTestInput>()->InitPopup(*type);
}
