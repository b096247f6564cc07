#include "client/frame/windows/ModalSheet.h"

#include "client/core/ResManager.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/input/BoxCollider.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIPanel.h"
#include "engine/widgets/UISprite.h"

namespace {

constexpr Vec2 sheetSize{5120, 5120};  // in design units; covers windows up to four times as wide as high
constexpr Vec2 outOfSight{0, 5000};
constexpr const char* veilName = "BackgroundAlpha";

SceneObject* Veil(const SceneObject& popup) {
    return popup.Parent()->Find(veilName);
}

}  // namespace

SceneObject& ModalSheet::Make(SceneObject& root, const std::string& name, int depth, float veilAlpha) {
    SceneObject& sheet = root.Create(name);
    sheet.Add<BoxCollider>().SetSize(sheetSize);
    Layer(sheet, depth);

    auto& veil = sheet.Create(veilName).Add<UISprite>();
    veil.SetSprite("dim");
    veil.SetSize(sheetSize);
    veil.SetDepth(-10);
    veil.SetAlpha(veilAlpha);
    return sheet;
}

void ModalSheet::SetVeilAlpha(const SceneObject& popup, float alpha) {
    if (auto* veil = Veil(popup)) veil->Need<UISprite>().SetAlpha(alpha);
}

void ModalSheet::RemoveVeil(const SceneObject& popup) {
    if (auto* veil = Veil(popup)) veil->Destroy();
}

void ModalSheet::Layer(SceneObject& object, int depth) {
    object.GetOrAdd<UIPanel>().SetDepth(depth);
}

void ModalSheet::AddClip(SceneObject& object, const std::string& name, std::string_view file) {
    auto& player = object.GetOrAdd<ClipPlayer>();
    if (auto clip = ResManager::GetAnimationClip("Common/Animation/", file)) player.Add(name, clip);
}

void ModalSheet::Hide(SceneObject& object) {
    object.SetPosition(outOfSight);
}

Routine ModalSheet::Open(Ref<SceneObject> object, std::string clip,
                         AnimationSequence::AnimationSequenceDelegate opened) {
    co_await EndOfFrame{};
    object->SetPosition({});
    AnimationSequence::Add(*object).PlaySequence({clip}, opened);
}
