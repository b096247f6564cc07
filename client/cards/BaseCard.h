#pragma once

#include <string_view>

#include "base/Shared.h"
#include "engine/objects/Component.h"

class UISprite;
struct BaseObject;

// Base class of the cards that show a character or an item. The child "On" is visible while the card is filled, "Off"
// while it is empty. Lists reuse their cards for other entries. Cards are drawn at the depths 19 to 30 of their panel.
class BaseCard : public Component {
public:
    using LongTouchDelegate = Callback<void(BaseCard&)>;

    void SetCard(Shared<BaseObject> data);  // null empties the card
    const Shared<BaseObject>& GetData() const { return _data; }
    bool GetState() const;  // whether the card is filled
    virtual void UpdateInfo() {}

    void InitBaseTouch();  // without this call, clicks never reach Touch
    void SetLongTouch(LongTouchDelegate del);
    virtual void Touch() {}
    virtual bool LongTouch();  // returns whether the long touch was handled

    void Choice(bool isShow) { Mark("Choice", isShow); }
    UISprite& GetSpineTarget() const;

    void Update() override;

protected:
    // Removes all visible cards of that class from the parent and its descendants.
    template <class Card, class Parent>
    static void RemoveAll(Parent& parent) {
        for (auto* card : parent.template AllBelow<Card>(false)) card->Object().Destroy();
    }

    virtual void InitData() {}
    SceneObject& On() const;
    bool ShowState() const;                               // shows "On" or "Off", and returns GetState()
    void Mark(std::string_view name, bool isShow) const;  // shows or hides a child of "On", unless the card is empty

    Shared<BaseObject> _data;

private:
    static constexpr float _toolTipTime = 0.6f;

    LongTouchDelegate _longTouchCardCallback;
    bool _isLongTouch = false;
    float _pressTime = 0;  // below 0: this press can no longer become a long one
};
