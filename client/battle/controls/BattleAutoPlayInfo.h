#pragma once

#include <string_view>

#include "engine/objects/Component.h"

class BattleData;

// For developers: shows the numbers on which auto play bases its decisions, updated once a second.
class BattleAutoPlayInfo : public Component {
public:
    void Init(BattleData& battleData);
    void UpdateInfo();

    void Update() override;

private:
    template <class Value>
    void Show(std::string_view path, const Value& value);

    Ref<BattleData> _battleData;
    float _updateTime = 0;
};
