#pragma once

#include <optional>
#include <vector>

#include "protocol/owned/CharacterMagic.h"

class Player;

// The magic stored for one character, by position on the magic board.
class MagicBoard {
public:
    MagicBoard(Player& player, int characterId) : _player(player), _characterId(characterId) {}

    std::optional<CharacterMagic> Find(int positionNo) const;  // nullopt before the first draw
    int LockCount() const;
    void Put(const CharacterMagic& magic);
    AssignedCharacterMagic Assign(int positionNo, int magicId);  // stores the magic, unlocked

private:
    int64_t KeyOf(int positionNo) const { return int64_t{_characterId} * 1000 + positionNo; }

    Player& _player;
    int _characterId;
};
