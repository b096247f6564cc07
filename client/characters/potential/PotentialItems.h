#pragma once

#include "engine/objects/Component.h"
#include "tables/reading/Row.h"

struct CharacterMagic;
struct DesignCharacterMagicData;

// The three views of one place of a character's board. Each draws itself from what the player's board holds.
class PotentialItem : public Component {
public:
    void Init(int characterId, int idx);
    virtual void UpdatePoint() = 0;

    int Position() const { return _idx; }
    const CharacterMagic* Magic() const;  // none before the first draw

protected:
    Row<DesignCharacterMagicData> MagicRow() const;  // one that the table lacks is logged

private:
    int _characterId = 0, _idx = 0;
};

// The place itself: empty, filled or locked.
class PotentialLocationItem : public PotentialItem {
public:
    using callbackEffect = Callback<void(int position)>;

    void UpdatePoint() override;
    // Looks empty until the delay is over, and then opens with sparks.
    void SetEffect(bool isSkip, float delay, callbackEffect del);

private:
    void ChangeState(std::string_view state);
    void ShowEffect();

    callbackEffect _del;
    bool _isSkip = false;
};

// The sign and the number on the place.
class PotentialStatItem : public PotentialItem {
public:
    void UpdatePoint() override;
    void HideStat();
};

// The same in words, with a lock of its own.
class PotentialStatListItem : public PotentialItem {
public:
    void UpdatePoint() override;
    void HideStat();    // until its place opens
    void ShowEffect();  // with its new text
};
