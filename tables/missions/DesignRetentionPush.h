#pragma once

#include "tables/reading/TableBase.h"

// A reminder that a new player's phone shows some time after the first visit.
struct DesignRetentionPushData {
    int _id = 0;
    bool _enable = false;
    int _time = 0;  // in minutes; if negative, never shown
    int _messageTitleId = 0;
    int _messageId = 0;
    int _mailId = 0;
    int _remainTime = 0;
    std::vector<int> _rewardType;
    std::vector<int64_t> _rewardValue;
    std::vector<int> _targetLanguage;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        EACH_COLUMN(_id, _time, _messageTitleId, _messageId, _mailId, _remainTime, _rewardType, _rewardValue,
                    _targetLanguage);
        f.Flag1("enable", self._enable);
    }
};

class DesignRetentionPush : public Table<DesignRetentionPushData> {
protected:
    bool CheckRow(Data& row) override {
        return row._rewardType.size() == row._rewardValue.size() && !row._targetLanguage.empty();
    }
};
