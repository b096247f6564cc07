#include "client/mail/PopupMail.h"

#include <algorithm>

#include "client/core/ResManager.h"
#include "client/frame/hints/InstanceMsg.h"
#include "client/frame/widgets/Fill.h"
#include "client/frame/windows/PopupManager.h"
#include "client/mail/MailRequests.h"
#include "client/mail/MailSet.h"
#include "client/mail/PopupMailGetAll.h"
#include "client/mail/StorageManager.h"
#include "client/scenes/MainScene.h"
#include "engine/widgets/UIGrid.h"
#include "rules/Currencies.h"
#include "tables/TableManager.h"
#include "tables/shop/DesignItem.h"

namespace {

enum Text { nothingToCollect = 46099 };

// Vouchers are claimed one by one, from their rows.
bool IsClaimedWithAll(const Storage& mail) {
    auto item = TableManager::Get<DesignItem>().GetData(mail._itemId);
    return item && !Currencies::IsVoucher(*item);
}

}  // namespace

void PopupMail::Open(UIButton& button) {
    auto& request = WebConnector::Instance().Add<WWWGetStorage>();
    auto show = [](WWWGetStorage& answered) {
        if (answered.IsAcked()) PopupManager::Instance().Show<PopupMail>()->InitPopup();
    };
    request._callBack = {&button, show};
    request.BtnLock(button);
    request.Req(Storage::eType::NormalStorage);
}

StorageInven& PopupMail::Box() const {
    return StorageManager::Instance().GetStorage(_curType);
}

void PopupMail::SetStorage(Storage::eType type) {
    _curType = type;
    _curPage = 1;
    StorageManager::Instance().SetReadIndex(type);
    if (_curGrid) _curGrid->Object().SetActive(false);
    _curGrid = Fill::Show(Object(), "GridRoot/" + StorageManager::NameOf(type), true).Need<UIGrid>();
    UpdateUI();
}

int PopupMail::GetLastPage() const {
    return std::max(1, (Box().GetCount() + _ViewCount - 1) / _ViewCount);
}

void PopupMail::UpdateUI() {
    _curPage = std::clamp(_curPage, 1, GetLastPage());
    const bool hasMails = Box().GetCount() > 0;
    Fill::Show(Object(), "NoMail", !hasMails);
    Fill::Text(Object(), "Page/Label", fmt::format("{} / {}", _curPage, GetLastPage()));
    Fill::Face(Object().Child("AllGet"), hasMails);
    UpdateList();
    MainScene::InvokeUpdateNew();
}

void PopupMail::UpdateList() {
    _curGrid->Object().DestroyChildren();
    const int first = (_curPage - 1) * _ViewCount;
    for (int i = first; i < std::min(first + _ViewCount, Box().GetCount()); ++i) {
        SceneObject& row = ResManager::GetObject_Inst("Prefab/Object/", "Prefab_MailSet", _curGrid->Object());
        row.Add<MailSet>().init(Box().GetList()[i], {this, &PopupMail::UpdateUI});
    }
    _curGrid->Reposition();
}

void PopupMail::TurnPage(int pages) {
    _curPage += pages;
    UpdateUI();
}

void PopupMail::Message(UIButton& button) {
    if (button.Name() == "Close") return PopupManager::Instance().Close(Object());
    if (button.Name() == "AllGet") return SendAllRecv(button);
    if (button.Name() == "Left") return TurnPage(-1);
    if (button.Name() == "Right") return TurnPage(1);
}

void PopupMail::SendAllRecv(UIButton& button) {
    if (Box().GetCount() == 0 || WebConnector::Instance().IsReq<WWWRecvStorage>()) return;
    std::vector<Storage> mails;
    std::ranges::copy_if(Box().GetList(), std::back_inserter(mails), IsClaimedWithAll);
    if (mails.empty()) return InstanceMsg::AddMsg(nothingToCollect);

    auto& request = WebConnector::Instance().Add<WWWRecvStorage>();
    request.GetReq()._listData = std::move(mails);
    // The callback belongs to the request, so that the rewards are shown and counted even if this window is closed.
    request._callBack = {&request, [](WWWRecvStorage& answered) { WWWRecvStorageAllResult(answered); }};
    request.BtnLock(button);
    request.Req(_curType);
}

void PopupMail::WWWRecvStorageAllResult(WWWRecvStorage& request) {
    if (!request.IsAcked()) return;
    auto popup = PopupManager::Instance().GetPopupScript<PopupMail>();
    if (popup) popup->UpdateUI();
    if (auto rewards = MailSet::CountReceived(request); !rewards.empty())
        PopupManager::Instance().Show<PopupMailGetAll>()->InitPopup(rewards);
    if (!popup) return;

    auto& list = WebConnector::Instance().Add<WWWGetStorage>();
    list._callBack = {popup.Get(), [popup](WWWGetStorage& answered) { popup->SetStorage(answered.GetReq()._type); }};
    list.Req(Storage::eType::NormalStorage);
}
