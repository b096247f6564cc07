#pragma once

#include "client/frame/windows/PopupBase.h"
#include "protocol/owned/Storage.h"

class StorageInven;
class UIGrid;
class WWWRecvStorage;

// The mailbox, five mails to a page.
class PopupMail : public PopupBase {
public:
    static constexpr int _ViewCount = 5;

    static void Open(UIButton& button);  // opens once the server has sent the list

    void InitPopup() { SetStorage(Storage::eType::NormalStorage); }
    void SetStorage(Storage::eType type);
    void UpdateUI();
    void Message(UIButton& button) override;

private:
    StorageInven& Box() const;
    int GetLastPage() const;
    void TurnPage(int pages);
    void UpdateList();
    void SendAllRecv(UIButton& button);
    static void WWWRecvStorageAllResult(WWWRecvStorage& request);

    Storage::eType _curType = Storage::eType::NormalStorage;
    Ref<UIGrid> _curGrid;
    int _curPage = 1;
};
