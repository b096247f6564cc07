#include "rules/Book.h"

#include "tables/TableManager.h"
#include "tables/characters/CharacterClasses.h"
#include "tables/characters/DesignCharacter.h"
#include "tables/shop/DesignItem.h"

ItemReward Book::RewardOf(int characterId) {
    const int fame = TableManager::Get<DesignCharacter>().GetData(characterId)->_fame;
    return {DesignItem::_eventCashId, TableManager::Get<DesignCharacterFame>().GetData(fame)->_bookOpenBonus};
}
