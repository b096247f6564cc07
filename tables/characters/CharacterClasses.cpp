#include "tables/characters/CharacterClasses.h"

#include "tables/TableManager.h"

Color DesignCharacterFameData::GetColor() const {
    switch (_id) {
        case 2: return Color::Hex(0x21C065);
        case 3: return Color::Hex(0x26B6FF);
        case 4: return Color::Hex(0xAF64FF);
        case 5: return Color::Hex(0xE26D07);
        case 6: return Color::Hex(0xFF4A4D);
        default: return Color::Hex(0xAEAEAE);
    }
}

void DesignCharacterGroup::CalcData() {
    for (auto& row : _data) _dicData[row->_group].Add(row->_groupId, *row);
}

MAKE_TABLE(DesignCharacterAttackType)
MAKE_TABLE(DesignCharacterAttribute)
MAKE_TABLE(DesignCharacterFame)
MAKE_TABLE(DesignCharacterFeature)
MAKE_TABLE(DesignCharacterGrade)
MAKE_TABLE(DesignCharacterGroundType)
MAKE_TABLE(DesignCharacterGroup)
MAKE_TABLE(DesignCharacterNation)
MAKE_TABLE(DesignCharacterType)
