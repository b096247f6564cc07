#include "server/state/MagicBoard.h"

#include "rules/CharacterPrices.h"
#include "server/state/Player.h"

std::optional<CharacterMagic> MagicBoard::Find(int positionNo) const {
    return _player.Find<CharacterMagic>(KeyOf(positionNo));
}

int MagicBoard::LockCount() const {
    int count = 0;
    for (int position = 1; position <= CharacterPrices::magicPositions; ++position)
        if (auto magic = Find(position); magic && magic->isLocked) ++count;
    return count;
}

void MagicBoard::Put(const CharacterMagic& magic) {
    _player.Put(KeyOf(magic.positionNo), magic);
}

AssignedCharacterMagic MagicBoard::Assign(int positionNo, int magicId) {
    const auto position = static_cast<uint8_t>(positionNo);
    Put({.designID = magicId, .characterID = _characterId, .positionNo = position});
    return {magicId, position};
}
