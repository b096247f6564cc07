#include "client/account/PopupNameInput.h"

#include "base/Define.h"
#include "base/text/TextFormat.h"
#include "base/text/Trim.h"
#include "base/text/Utf8.h"
#include "client/account/AccountRequests.h"
#include "client/frame/windows/MsgBox.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneBase.h"
#include "client/frame/windows/SceneDirector.h"
#include "client/mail/MailRequests.h"
#include "client/mail/PopupMailGet.h"
#include "client/player/Global.h"
#include "client/services/AnalyticsIntegration.h"
#include "engine/controls/UIInput.h"
#include "tables/TableManager.h"
#include "tables/common/DesignProhibitedWords.h"

namespace {

enum Text { prohibited = 45515, impossible = 45516, wrongLength = 45517, taken = 45518, hint = 45528 };

int TextOf(AckParam::STATE refusal) {
    switch (refusal) {
        case AckParam::STATE_USERNAME_EXIST: return taken;
        case AckParam::STATE_USERNAME_PROHIBITION: return prohibited;
        case AckParam::STATE_USERNAME_IMPOSSIBLE_LENGTH: return wrongLength;
        default: return impossible;
    }
}

}  // namespace

void PopupNameInput::InitPopup(bool isClose) {
    _input = Object().Child("Input").Need<UIInput>();
    _input->characterLimit = Define::USER_NAME_LENGTH;
    _input->SetHint(std::string(TableManager::String(hint)));
    _input->onSubmit = {{this, &PopupNameInput::OnSubmit}};
    _input->onChange.clear();
    Object().Child("Prefab_PopupBgRoot/Close").SetActive(isClose);
}

void PopupNameInput::InitForVoucher(Claim claim) {
    _claim = std::move(claim);
    InitPopup(true);
}

void PopupNameInput::OnSubmit() {
    std::string name = _input->Value();
    if (ReplaceAll(name, "\n", "")) _input->SetValue(name);
}

void PopupNameInput::Message(UIButton& button) {
    if (button.Name() == "OK") return ChangeName(std::string(Trim(_input->Value())), button);
    if (button.Name() == "Close") return PopupManager::Instance().Close(Object());
}

void PopupNameInput::ChangeName(const std::string& name, UIButton& button) {
    if (TableManager::Get<DesignProhibitedWords>().CheckProhibitedWords(name))
        return ChangeFailed(AckParam::STATE_USERNAME_PROHIBITION);
    const int length = static_cast<int>(Utf8::Count16(name));
    if (length < Define::USER_NAME_MIN_LENGTH || length > Define::USER_NAME_LENGTH)
        return ChangeFailed(AckParam::STATE_USERNAME_IMPOSSIBLE_LENGTH);
    if (_claim) return _claim(name, button);
    auto& request = WebConnector::Instance().Add<WWWChangeName>();
    request.GetReq()._userName = name;
    request._callBack = {this, &PopupNameInput::OnChangeNameResponse};
    request.Req(button);
}

void PopupNameInput::OnChangeNameResponse(WWWChangeName& request) {
    if (request.IsAcked())
        ChangeSuccess(request.GetAck()._rewardList);
    else if (request.Refusal() != AckParam::STATE_SUCCESS)
        ChangeFailed(request.Refusal());
}

void PopupNameInput::ChangeFailed(AckParam::STATE refusal) {
    MsgBox::Instance().Show(MsgBox::MsgBox_One, TextOf(refusal));
}

void PopupNameInput::ChangeSuccessMail() {
    if (auto* scene = SceneDirector::GetCurScene()) scene->UpdateTeamLevel();
    AnalyticsIntegration::LogComplete("nickname");
    PopupManager::Instance().SetCloseAllPopup();
}

void PopupNameInput::ChangeSuccess(const std::vector<ItemReward>& rewards) {
    if (auto* scene = SceneDirector::GetCurScene()) scene->UpdateTeamLevel();
    if (!rewards.empty()) {
        PopupManager::Instance().Show<PopupMailGet>()->InitPopup(rewards);
        WWWGetLastStorage::AddReq();
    }
    AnalyticsIntegration::LogComplete("nickname");
    Global::Instance()._gameData.SendClientSave(ClientSave::ChangeName, "1", false);
    PopupManager::Instance().Close(Object());
}
