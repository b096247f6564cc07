#pragma once

#include <string_view>

#include "base/Shared.h"
#include "engine/objects/Component.h"

class UISprite;
struct BaseObject;

// A tile that shows a character or an item: its child "On" while it is filled, "Off" while it is empty. Lists hand the
// same card one thing after another. Cards are drawn at the depths 19 to 30 of their panel.
class BaseCard : public Component {
public:
    using LongTouchDelegate = Callback<void(BaseCard&)>;

    void SetCard(Shared<BaseObject> data);  // none empties it
    const Shared<BaseObject>& GetData() const { return _data; }
    bool GetState() const;  // filled
    virtual void UpdateInfo() {}

    void InitBaseTouch();  // without it, clicks never reach Touch
    void SetLongTouch(LongTouchDelegate del);
    virtual void Touch() {}
    virtual bool LongTouch();  // whether anybody took it

    void Choice(bool isShow) { Mark("Choice", isShow); }
    UISprite& GetSpineTarget() const;

    void Update() override;

protected:
    // Every shown card of a class below the parent goes.
    template <class Card, class Parent>
    static void RemoveAll(Parent& parent) {
        for (auto* card : parent.template AllBelow<Card>(false)) card->Object().Destroy();
    }

    virtual void InitData() {}
    SceneObject& On() const;
    bool ShowState() const;                               // "On" or "Off"; tells whether it is filled
    void Mark(std::string_view name, bool isShow) const;  // a child of "On"; an empty card keeps its marks

    Shared<BaseObject> _data;

private:
    static constexpr float _toolTipTime = 0.6f;

    LongTouchDelegate _longTouchCardCallback;
    bool _isLongTouch = false;
    float _pressTime = 0;  // below 0: this press can no longer become a long one
};
