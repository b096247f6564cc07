#include "client/battle/windows/CurtainCall.h"

#include "base/Define.h"
#include "client/cards/figures/CharacterResBase.h"
#include "client/cards/figures/UIObjectCharacter.h"
#include "engine/objects/SceneObject.h"
#include "engine/widgets/UIWidget.h"
#include "protocol/owned/Character.h"

namespace {

constexpr float edge = Define::SCREEN_WIDTH / 2 - 12;
constexpr float overlap = 36;  // hands and weapons may overlap this much
constexpr float maxWidths[][3] = {{680}, {400, 330}, {370, 240, 240}};

struct Performer {
    SceneObject& place;
    SceneObject& figure;  // without the shadow, which may extend further to one side than the character

    Rect Box() const { return WidgetBounds(figure, *place.Parent()->Parent()); }
    void Shift(float way) const { place.SetPosition(place.Position() + Vec2{way / place.Parent()->Scale().x, 0}); }
    void Fit(float width) const {
        if (const float now = Box().Size().x; now > width) place.SetScale(place.Scale() * (width / now));
    }
};

Performer Call(SceneObject& place, const Character& character) {
    auto& holder = UIObjectCharacter::Add(place, character, true, &place.Need<UIWidget>(), 1, "idle");
    if (auto* res = holder.GetCharacterRes()) res->SetWin();
    SceneObject* figure = holder.Object().FindDeep("Spine");
    return {place, figure ? *figure : holder.Object()};
}

}  // namespace

void CurtainCall::Show(SceneObject& places, const std::vector<Shared<Character>>& cast) {
    std::vector<Performer> performers;
    for (size_t i = 0; i < std::min(places.ChildCount(), cast.size()); ++i)
        performers.push_back(Call(places.ChildAt(i), *cast[i]));
    for (size_t i = 0; i < performers.size(); ++i) performers[i].Fit(maxWidths[performers.size() - 1][i]);
    if (performers.empty()) return;

    performers[0].Shift(-performers[0].Box().Center().x);
    const Rect leader = performers[0].Box();
    if (performers.size() > 1) performers[1].Shift(leader.min.x + overlap - performers[1].Box().max.x);
    if (performers.size() > 2) {
        performers[2].Shift(leader.max.x - overlap - performers[2].Box().min.x);
        performers[1].Shift(std::max(0.0f, -edge - performers[1].Box().min.x));
        performers[2].Shift(std::min(0.0f, edge - performers[2].Box().max.x));
    } else if (performers.size() > 1) {
        const float aside = (performers[1].Box().min.x + leader.max.x) / 2;
        for (auto& performer : performers) performer.Shift(-aside);
    }
}
