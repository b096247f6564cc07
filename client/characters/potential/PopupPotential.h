#pragma once

#include <vector>

#include "base/Shared.h"
#include "client/frame/windows/PopupBase.h"

class CheckConsume;
class PotentialLocationItem;
class PotentialStatItem;
class PotentialStatListItem;
struct Character;
struct CharacterMagic;

// A character's board of magic. One draw gives new magic to all places that aren't locked, which then open one after
// the other. The price rises with the number of locks.
class PopupPotential : public PopupBase {
public:
    void InitPopup(Shared<Character> character);

    // Show what the server has confirmed.
    void ChangePotential(int characterId);
    void UpdatePotential(int idx);
    void LockPoint(int designId, uint8_t positionNo);  // updates only the place on the stage

    void Message(UIButton& button) override;
    void UpdateCurrency() override;

private:
    struct Place {
        Ref<PotentialLocationItem> location;
        Ref<PotentialStatItem> stat;
        Ref<PotentialStatListItem> line;
    };

    SceneObject& Root() const;
    void InitCurrency();
    void UpdateConsume(bool isUpdateEffect);
    int LockCount() const;

    void Draw(UIButton& button);
    void DoLock(UIButton& button);
    void ToggleSkip();
    void Leave();

    void ChangePoint(const std::vector<CharacterMagic>& magics);  // opens their places one by one, or all at once
    void CallbackEffect(int position);
    void ShowStat(int position);
    void TestCallback();  // for developers: random magic in all places, on this device only
    void LockTouch(bool isLock);
    void UnlockTouch() { LockTouch(false); }

    Shared<Character> _character;
    std::vector<Place> _places;  // starting with position 1
    Ref<CheckConsume> _checkConsume;
    int _waitingCount = 0;  // places that still have to open
    double _nextDraw = 0;   // earliest time of the next draw, so that a double tap can't replace an unread result
    bool _isPlayingEffect = false, _isLeaving = false;
};
