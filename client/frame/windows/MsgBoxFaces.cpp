#include "client/frame/windows/MsgBoxFaces.h"

#include "client/frame/widgets/Faces.h"
#include "client/frame/widgets/Fill.h"
#include "engine/controls/UIButton.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UILabel.h"

namespace {

enum Text { cancel = 45102 };

// Swaps the sprites of two buttons, and the colours of their signs and labels.
void SwapFaces(SceneObject& one, SceneObject& other) {
    const std::string face = one.Need<UIButton>().NormalSprite();
    one.Need<UIButton>().SetNormalSprite(other.Need<UIButton>().NormalSprite());
    other.Need<UIButton>().SetNormalSprite(face);
    for (auto* piece : {"Sign", "Label"}) {
        auto &mine = one.Child(piece).Need<UIWidget>(), &theirs = other.Child(piece).Need<UIWidget>();
        const Color ink = mine.Tint();
        mine.SetColor(theirs.Tint());
        theirs.SetColor(ink);
    }
}

void CentreAnswers(SceneObject& box) {
    for (auto* name : {"Close", "Yes"}) {
        SceneObject& button = box.Child("Background").Child(name);
        Faces::Centre(button.Child("Sign"), button.Child("Label").Need<UILabel>());
    }
}

void SetPaperHeight(SceneObject& box, float height) {
    auto& paper = box.Child("Paper").Need<UIWidget>();
    const float growth = height - paper.Size().y;
    paper.SetHeight(height);
    auto& card = box.Child("Background").Need<UIWidget>();
    card.SetHeight(card.Size().y + growth);

    auto shift = [&](const char* path, float offset) {
        SceneObject& piece = box.Child(path);
        piece.SetPosition(piece.Position() + Vec2{0, offset});
    };
    for (auto* upper : {"Sunrise", "ThreadLeft", "ThreadRight", "PinLeft", "PinRight", "Prefab_PopupMiniBgRoot"})
        shift(upper, growth / 2);
    for (auto* lower : {"Background/Close", "Background/Yes"}) shift(lower, -growth / 2);
}

}  // namespace

void FitToText(SceneObject& box) {
    constexpr float margin = 56, lowest = 132;
    SetPaperHeight(box, std::max(box.Child("Msg").Need<UILabel>().TextSize().y + margin, lowest));
    CentreAnswers(box);
}

SceneObject& MakeRoom(SceneObject& box, float height) {
    SceneObject &text = box.Child("Msg"), &paper = box.Child("Paper"), &room = box.Create("Room");
    const float before = paper.Need<UIWidget>().Size().y;
    SetPaperHeight(box, before + height);
    text.SetPosition(text.Position() + Vec2{0, height / 2});
    room.SetPosition(paper.Position() - Vec2{0, before / 2 - 18});  // nearer to the text than to the edge
    return room;
}

void StyleAsWarning(SceneObject& box, int actionTextId) {
    SceneObject &deed = box.Child("Background/Yes"), &wayOut = box.Child("Background/Close");
    Fill::Text(deed, "Label", actionTextId);
    Fill::Text(wayOut, "Label", cancel);
    SwapFaces(deed, wayOut);
    CentreAnswers(box);
}
