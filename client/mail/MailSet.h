#pragma once

#include <string>
#include <vector>

#include "engine/objects/Callback.h"
#include "engine/objects/Component.h"
#include "protocol/owned/Storage.h"
#include "tables/reading/ItemReward.h"

class UIButton;
class WWWRecvStorage;

// One row of the mailbox.
class MailSet : public Component {
public:
    using RecvCallBack = Callback<void()>;

    void init(const Storage& data, RecvCallBack callBack);  // called back once its mail was claimed

    static std::string GetPeriodText(const Storage& mail, DateTime now);
    // What a claim has brought, one line an item. Each line counts as a mail for the missions.
    static std::vector<ItemReward> CountReceived(WWWRecvStorage& request);

private:
    void Message(UIButton& button);
    void AskForName() const;
    static WWWRecvStorage& MakeClaim(const Storage& mail, const RecvCallBack& redraw, UIButton& button);
    static void WWWRecvStorageResult(WWWRecvStorage& request);

    Storage _data;
    RecvCallBack _callBack;
};
