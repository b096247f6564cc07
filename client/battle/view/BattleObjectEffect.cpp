#include "client/battle/view/BattleObjectEffect.h"

#include "client/battle/Battle.h"
#include "client/battle/field/BattleData.h"
#include "client/battle/units/BattleObjectBase.h"
#include "client/battle/view/DamageNumberLayout.h"
#include "client/core/ResManager.h"
#include "client/frame/effects/TimeBomb.h"
#include "engine/Screen.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/animation/Particles.h"
#include "engine/drawing/Canvas.h"
#include "engine/objects/Template.h"
#include "engine/objects/Time.h"
#include "engine/widgets/BeforeDraw.h"
#include "engine/widgets/DrawList.h"
#include "engine/widgets/UILabel.h"

namespace {

using Location = DesignSkillEffectData::Location;
using Position = DesignSkillEffectData::Position;

constexpr float defaultTime = 2, tintTime = 0.2f;
constexpr float maxEffectSeconds = 4;  // for a temporary effect on a unit
constexpr int belowUnits = 1, aboveUnits = 15;
constexpr size_t maxEffects = 1000;  // under one parent; limits the damage of a faulty table row

struct LabelLook {
    std::string_view prefab, clip;
};
constexpr LabelLook labelLooks[] = {{"Prefab_DamageLabel", "Ani_FontDamage"},
                                    {"Prefab_CriticalDamageLabel", "Ani_FontCritical"},
                                    {"Prefab_DamageLabel_HpBarrier", "Ani_FontDamage_HpBarrier"},
                                    {"Prefab_DamageLabel_CountBarrier", "Ani_FontDamage_HpBarrier"}};
constexpr Color ownDamageColor = Color::Hex(0xff8f86);
constexpr float digitWidth = 0.6f, lineHeight = 1.15f;  // relative to the font size
constexpr double moment = 0.2;                          // seconds in which hits are added up to one number

const LabelLook& LookOf(DamageLabel kind) {
    return labelLooks[static_cast<size_t>(kind)];
}

// Returns the age in seconds. Something that started in this frame is already one frame old.
float AgeOf(double start) {
    return static_cast<float>(Time::Now() - start) + Time::Delta();
}

TimeBomb& BombOf(SceneObject& effect) {
    if (auto* own = effect.Get<TimeBomb>()) return *own;
    auto& bomb = effect.Add<TimeBomb>();
    bomb.SetTime(defaultTime);
    return bomb;
}

}  // namespace

void BattleObjectEffect::RemoveAnimation(SceneObject& effect) {
    if (auto* clips = effect.Get<ClipPlayer>()) clips->Remove();
}

void BattleObjectEffect::RemoveTimeBomb(SceneObject& effect) {
    if (auto* bomb = effect.Get<TimeBomb>()) bomb->Remove();
}

void BattleObjectEffect::SetBattleObject(BattleObjectBase& unit) {
    _battleObject = &unit;
    _effectRoot = unit.Object().Child("Effect");
    _buffEffectRoot = unit.Object().Child("BuffEffect");
}

SceneObject& BattleObjectEffect::ParentOf(const Effect& row) const {
    switch (row._location) {
        case Location::Target: return row._position == Position::Ground ? *_buffEffectRoot : *_effectRoot;
        case Location::Screen: return _battleObject->_battleData->GetScreenEffectRoot();
        default: return _battleObject->_battleData->GetBattleZoneEffectRoot();
    }
}

Vec2 BattleObjectEffect::OffsetOf(const Effect& row, Vec2 offset) const {
    if (row._position != Position::Normal) return {};
    return row._location == Location::BattleZoneOffset ? offset + Vec2{0, _battleObject->CenterHeight()} : offset;
}

SceneObject* BattleObjectEffect::Place(const Effect& row) {
    auto prefab = ResManager::GetObject(row._templateData._folder, row._templateData._template);
    if (!prefab || ParentOf(row).ChildCount() >= maxEffects) return nullptr;
    const BattleObjectBase& unit = *_battleObject;
    SceneObject& effect = prefab->Make(ParentOf(row));
    effect.SetName(std::to_string(row._id));
    RemoveAnimation(effect);

    if (row._location == Location::BattleZone || row._location == Location::BattleZoneOffset)
        effect.SetPosition(unit.Object().Position());
    if (row._location == Location::BattleZoneViewCenter) effect.SetPosition({unit._battleData->GetViewCenterPosX(), 0});
    const int aboveUnit = row._location == Location::Target ? unit._renderQValue + 1 : aboveUnits;
    DrawAbove::Attach(effect, *unit._renderTarget, row._isGround ? belowUnits : aboveUnit);

    const bool isScaled =
        row._scale && (row._location == Location::Target || row._location == Location::BattleZoneOffset);
    const float scale = isScaled ? unit.GetEffectScale() : 1;
    effect.SetScale(effect.Scale() * Vec2{unit.GetFlipX() ? -scale : scale, scale});
    return &effect;
}

void BattleObjectEffect::PlayExtras(const Effect& row) {
    if (row._color != Color{}) _battleObject->ChangeColor(row._color, tintTime);
    Battle::PlayBattleSE(&row);
    if (row._shaking > 0) _battleObject->HitShaking(row._shaking);
}

SceneObject* BattleObjectEffect::AddEffect(const Effect& row, Vec2 offset) {
    SceneObject* effect = Place(row);
    if (effect) {
        effect->SetPosition(effect->Position() + OffsetOf(row, offset));
        BombOf(*effect).StartBomb();
    }
    PlayExtras(row);
    return effect;
}

// Only effects attached to the unit are kept and reused. They are destroyed together with the unit.
void BattleObjectEffect::Play(const Effect& row, Vec2 offset) {
    if (row._location != Location::Target) return void(AddEffect(row, offset));
    ShowLater({&row, 0, {}, offset, Time::Now()});
    PlayExtras(row);
}

void BattleObjectEffect::ShowLater(const Pending& pending) {
    if (_pending.size() == _pending.capacity())
        std::erase_if(_pending, [](const Pending& old) { return AgeOf(old.start) > maxEffectSeconds; });
    _pending.push_back(pending);
    if (!std::exchange(_isWaitingForDraw, true)) BeforeDraw::Call({this, &BattleObjectEffect::Show});
}

void BattleObjectEffect::Show() {
    const bool isAnyLeft = HideFinished();
    _isWaitingForDraw = isAnyLeft || !_pending.empty();
    if (_isWaitingForDraw) BeforeDraw::Call({this, &BattleObjectEffect::Show});
    for (auto& pending : _pending) pending.row ? ShowEffect(pending) : ShowLabel(pending);
    _pending.clear();
}

bool BattleObjectEffect::HideFinished() {
    bool isAnyLeft = false;
    auto keepIf = [&](SceneObject& object, bool isRunning) {
        object.SetActive(isRunning);
        isAnyLeft |= isRunning;
    };
    for (auto& kept : _effects) keepIf(*kept.object, Time::Now() < kept.end);
    for (auto& label : _labels) keepIf(*label.place, label.clips->IsPlaying(LookOf(label.kind).clip));
    return isAnyLeft;
}

void BattleObjectEffect::ShowEffect(const Pending& effect) {
    PooledEffect* kept = FreeEffect(*effect.row);
    if (!kept) return;
    kept->end = effect.start + kept->time;
    kept->object->SetActive(Time::Now() < kept->end);
    kept->object->SetPosition(kept->place + OffsetOf(*effect.row, effect.offset));
    for (auto* particles : kept->object->AllBelow<Particles>(false)) particles->Skip(AgeOf(effect.start));
}

BattleObjectEffect::PooledEffect* BattleObjectEffect::FreeEffect(const Effect& row) {
    for (auto& kept : _effects)
        if (kept.id == row._id && !kept.object->IsActiveSelf()) return &kept;
    SceneObject* effect = Place(row);
    if (!effect) return nullptr;
    const TimeBomb* bomb = effect->Get<TimeBomb>();
    _effects.push_back({row._id, effect, effect->Position(), bomb && bomb->_time > 0 ? bomb->_time : defaultTime, 0});
    RemoveTimeBomb(*effect);
    return &_effects.back();
}

void BattleObjectEffect::AddBuff(const Effect& row, Vec2 offset, std::string_view name) {
    if (FindBuff(name)) return;
    SceneObject* marker = AddEffect(row, offset);
    if (!marker) return;
    marker->SetName(fmt::format("Buff_{}", name));
    RemoveTimeBomb(*marker);
    _markers.push_back({std::string(name), marker});
}

SceneObject* BattleObjectEffect::FindBuff(std::string_view name) const {
    auto marker = std::ranges::find(_markers, name, &Marker::name);
    return marker == _markers.end() ? nullptr : marker->object.Get();
}

void BattleObjectEffect::RemoveBuffEffect(std::string_view name) {
    if (SceneObject* marker = FindBuff(name)) marker->Destroy();
    std::erase_if(_markers, [](const Marker& marker) { return !marker.object; });
}

void BattleObjectEffect::RemoveAllBuffEffect() {
    for (auto& marker : std::exchange(_markers, {}))
        if (marker.object) marker.object->Destroy();
}

void BattleObjectEffect::RemoveAllEffect() {
    _effectRoot->DestroyChildren();
    _buffEffectRoot->DestroyChildren();
    _markers.clear();
    _effects.clear();
    std::erase_if(_pending, [](const Pending& pending) { return pending.row; });
}

void BattleObjectEffect::AddDamageLabel(int64_t number, DamageLabel kind, Vec2 hitOffset) {
    auto isOfThisMoment = [&](auto& other) { return other.kind == kind && Time::Now() - other.start < moment; };
    for (auto& waiting : _pending)
        if (!waiting.row && isOfThisMoment(waiting)) return void(waiting.number += number);
    for (auto& label : _labels)
        if (label.place->IsActiveSelf() && isOfThisMoment(label))
            return label.text->SetText(fmt::to_string(label.number += number));
    ShowLater({nullptr, number, kind, hitOffset, Time::Now()});
}

void BattleObjectEffect::ShowLabel(const Pending& number) {
    PooledLabel& label = FreeLabel(number.kind);
    const std::string_view clip = LookOf(number.kind).clip;
    label.number = number.number;
    label.start = number.start;
    const std::string text = fmt::to_string(number.number);
    label.text->SetText(text);
    const float letter = label.text->FontSize();
    const Vec2 printed{letter * digitWidth * static_cast<float>(text.size()), letter * lineHeight};
    const Vec2 place = number.offset + Vec2{OffsetIntoView(number.offset, printed.x), 0};
    const Vec2 onField = Object().Position() + _damageLabelRoot->Position() + place;
    label.place->SetPosition(place + Vec2{0, DamageNumberLayout::Instance().Lift(onField, printed, number.start)});
    label.clips->Play(clip, AgeOf(number.start));
    label.place->SetActive(label.clips->IsPlaying(clip));
}

// Returns how far to move a number sideways so that the edge of the view doesn't cut it. A number that is completely
// out of view isn't moved.
float BattleObjectEffect::OffsetIntoView(Vec2 place, float width) const {
    const Affine& world = _damageLabelRoot->World();
    const Rect view = Screen::MainCanvas().Visible();
    const float x = world.Point(place).x, reach = width / 2 * world.right.x;
    if (x + reach < view.min.x || x - reach > view.max.x) return 0;
    // Don't use std::clamp: a very long number is wider than the view, and then the lower limit exceeds the upper.
    return (std::max(view.min.x + reach, std::min(x, view.max.x - reach)) - x) / world.right.x;
}

BattleObjectEffect::PooledLabel& BattleObjectEffect::FreeLabel(DamageLabel kind) {
    for (auto& label : _labels)
        if (label.kind == kind && !label.place->IsActiveSelf()) return label;
    if (!_damageLabelRoot) {
        _damageLabelRoot = Object().Create("DamageLabel");
        const float aboveFace = _battleObject->AsHero() ? _battleObject->CenterHeight() * 0.7f : 0;
        _damageLabelRoot->SetPosition(_effectRoot->Position() + Vec2{0, aboveFace});
    }
    // The clip animates the position of the label, so each label needs a parent that sets its place.
    SceneObject& place = _damageLabelRoot->Create("Place");
    SceneObject& label = ResManager::GetObject_Inst("Battle/Prefab/", LookOf(kind).prefab, place);
    auto& text = label.Child("Label").Need<UILabel>();
    if (kind == DamageLabel::Normal && _battleObject->_isUser) text.SetColor(ownDamageColor);
    _labels.push_back({kind, place, text, label.Need<ClipPlayer>(), 0, 0});
    return _labels.back();
}

void BattleObjectEffect::RemoveDamageLabels() {
    if (_damageLabelRoot) _damageLabelRoot->DestroyChildren();
    _labels.clear();
    std::erase_if(_pending, [](const Pending& pending) { return !pending.row; });
}
