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

    void init(const Storage& data, RecvCallBack callBack);  // the callback runs once the mail has been claimed

    static std::string GetPeriodText(const Storage& mail, DateTime now);
    // Returns what a claim has brought, with one entry per item, and counts each entry as a mail for the missions.
    static std::vector<ItemReward> CountReceived(WWWRecvStorage& request);

private:
    void Message(UIButton& button);
    void AskForName() const;
    static WWWRecvStorage& MakeClaim(const Storage& mail, const RecvCallBack& redraw, UIButton& button);
    static void WWWRecvStorageResult(WWWRecvStorage& request);

    Storage _data;
    RecvCallBack _callBack;
};
