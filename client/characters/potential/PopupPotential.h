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

// A character's board of magic. All places that are not locked are drawn anew at once, at a price that rises with the
// locks, and then open one after the other.
class PopupPotential : public PopupBase {
public:
    void InitPopup(Shared<Character> character);

    // The server has done it.
    void ChangePotential(int characterId);
    void UpdatePotential(int idx);
    void LockPoint(int designId, uint8_t positionNo);  // only the place on the stage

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
    void SwitchSkip();
    void Leave();

    void ChangePoint(const std::vector<CharacterMagic>& magics);  // opens their places, one after the other
    void CallbackEffect(int position);
    void ShowStat(int position);
    void TestCallback();  // for developers: six talents at random, on this device alone
    void LockTouch(bool isLock);
    void UnlockTouch() { LockTouch(false); }

    Shared<Character> _character;
    std::vector<Place> _places;  // from position 1 on
    Ref<CheckConsume> _checkConsume;
    int _waitingCount = 0;  // places that have still to open
    double _nextDraw = 0;   // not before the last can be read: a double tap would pay for what nobody has seen
    bool _isPlayingEffect = false, _isLeaving = false;
};
