#include "client/battle/view/FrontArrow.h"

#include "client/battle/field/BattleData.h"
#include "client/battle/units/BattleObjectBase.h"
#include "client/frame/screen/LetterBox.h"
#include "client/frame/scrolling/MoveScrollView.h"
#include "engine/controls/UIButton.h"
#include "engine/controls/UIScrollView.h"
#include "engine/widgets/BeforeDraw.h"

namespace {

constexpr float fromEdge = 48;

}  // namespace

void FrontArrow::Init(BattleData& battleData, SceneObject& button) {
    _battleData = battleData;
    _button = button;
    _button->Need<UIButton>().onClick = {{this, [this](UIButton&) { Go(); }}};
    BeforeDraw::Call({this, &FrontArrow::Show});
}

FrontArrow::Front FrontArrow::Find() const {
    auto farthest = [&](bool isUser, float way) {
        const BattleObjectBase* first = nullptr;
        for (auto each : _battleData->Side(isUser)) {
            const auto* unit = Living(each);
            if (!unit || (!isUser && !unit->AsHero())) continue;
            if (!first || unit->X() * way > first->X() * way) first = unit;
        }
        return first ? &first->Object() : nullptr;
    };
    return {farthest(true, 1), farthest(false, -1)};
}

void FrontArrow::Show() {
    BeforeDraw::Call({this, &FrontArrow::Show});
    const Front front = _battleData->_isPlay ? Find() : Front{};
    const float edge = LetterBox::VisibleSize().x / 2;
    const float x =
        front.own && front.enemy ? Mix(front.own->WorldPosition(), front.enemy->WorldPosition(), 0.5f).x : 0;
    _button->SetActive(std::abs(x) > edge);
    if (!_button->IsActiveSelf()) return;
    const float side = x > 0 ? 1.0f : -1.0f;
    _button->SetPosition({side * (edge - fromEdge), _button->Position().y});
    _button->SetScale({side, 1});
}

void FrontArrow::Go() {
    if (const auto* enemy = Find().enemy) Util::MoveScrollView(*_battleData->GetScrollView(), *enemy);
}
