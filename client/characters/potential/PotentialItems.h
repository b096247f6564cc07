#pragma once

#include "engine/objects/Component.h"
#include "tables/reading/Row.h"

struct CharacterMagic;
struct DesignCharacterMagicData;

// Base class of the three views of one place on a character's board. Each view reads its magic from the player's data.
class PotentialItem : public Component {
public:
    void Init(int characterId, int idx);
    virtual void UpdatePoint() = 0;

    int Position() const { return _idx; }
    const CharacterMagic* Magic() const;  // null before the first draw

protected:
    Row<DesignCharacterMagicData> MagicRow() const;  // logs a warning if the table lacks the magic

private:
    int _characterId = 0, _idx = 0;
};

// The place itself: empty, filled or locked.
class PotentialLocationItem : public PotentialItem {
public:
    using callbackEffect = Callback<void(int position)>;

    void UpdatePoint() override;
    // Shows the place as empty until the delay is over, and then opens it with sparks.
    void SetEffect(bool isSkip, float delay, callbackEffect del);

private:
    void ChangeState(std::string_view state);
    void ShowEffect();

    callbackEffect _del;
    bool _isSkip = false;
};

// The icon and the number on the place.
class PotentialStatItem : public PotentialItem {
public:
    void UpdatePoint() override;
    void HideStat();
};

// The magic as a line of text, with its own lock button.
class PotentialStatListItem : public PotentialItem {
public:
    void UpdatePoint() override;
    void HideStat();    // hides the text until the place opens
    void ShowEffect();  // shows the new text with sparks
};
