#include "client/events/pages/EventView.h"

#include "client/core/DataContainer.h"
#include "client/core/DownLoadTexture.h"
#include "client/core/ResManager.h"
#include "client/events/EventManager.h"
#include "client/events/PopupEvent.h"
#include "client/frame/widgets/Fill.h"
#include "engine/widgets/UISprite.h"

void EventView::InitView(int id, EventTab& tab) {
    _id = id;
    _eventTab = tab;
    GetData();
    const auto event = EventManager::Instance().GetEvent(id);
    if (!event) return PopupEvent::EndEvent();
    ShowPicture(event->_imgUrl);
    event->SetRead();
    if (Object().Find("Label_Name")) Fill::Text(Object(), "Label_Name", event->_name);
}

void EventView::ShowPicture(const std::string& url) {
    auto* texture = Object().Find("Texture");
    if (!texture) return;
    texture->SetActive(!url.empty());
    Fill::Show(Object(), "Background", url.empty());
    if (url.empty()) return;
    auto known = ResManager::GetDownloadTexture(url);
    if (!known) known = DownLoadTexture::LoadTexture(url);
    if (!known) return DownLoadTexture::Instance().Add(url, texture->Need<UISprite>(), true);
    DataContainer::Instance().AddData(url, known);
    texture->Need<UISprite>().SetPicture(known);
}

void EventView::UpdateView() {
    GetData();
    if (_eventTab) _eventTab->UpdateNew();
    UpdateRemainTimeLabel();
}
