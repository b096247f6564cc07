#include "client/frame/windows/PlayerViews.h"

#include "client/frame/windows/CurrencyView.h"
#include "client/frame/windows/PopupManager.h"
#include "client/frame/windows/SceneBase.h"
#include "client/frame/windows/SceneDirector.h"

void PlayerViews::ShowAll() {
    auto& popups = PopupManager::Instance();
    if (auto* scene = SceneDirector::GetCurScene())
        for (auto refresh : {&SceneBase::UpdateCurrency, &SceneBase::UpdateItem}) scene->Invoke(refresh, 0);
    ShowMarks();
    popups.Invoke([&popups] { ShowCounters(popups.Object()); }, 0);
    for (auto refresh : {&PopupBase::UpdateCurrency, &PopupBase::UpdateCharacter, &PopupBase::UpdateItem})
        popups.PopupInvoke(refresh);
}

void PlayerViews::ShowMarks() {
    if (auto* scene = SceneDirector::GetCurScene()) scene->Invoke(&SceneBase::UpdateNew, 0);
    PopupManager::Instance().PopupInvoke(&PopupBase::UpdateNew);
}

void PlayerViews::ShowCounters(SceneObject& in) {
    for (auto* view : in.AllBelow<CurrencyView>()) view->UpdateCurrency();
}
