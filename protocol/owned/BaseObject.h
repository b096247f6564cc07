#pragma once

#include <cstdint>
#include <string>

#include "base/Fields.h"

// Something that the player can own and a card can show: a character, an item or a currency.
struct BaseObject {
    int64_t _idx = 0;  // id from the server; 0 for objects that are only displayed
    int _designId = 0;
    int64_t _prevCount = 0;  // count before the change that a response reports
    int64_t _count = 0;
    int _enchantLevel = 0;
    int _grade = 1;
    int _gachaEffectGrade = 0;  // grade of the effect shown when the gacha gives this object
    bool _isNew = false;
    bool _isLock = false;

    virtual ~BaseObject() = default;
    virtual std::string GetName() const { return {}; }
    int GetGrade() const { return _grade; }

    FIELDS(_idx, _designId, _prevCount, _count, _enchantLevel, _grade, _gachaEffectGrade, _isNew, _isLock)

protected:
    BaseObject() = default;
    BaseObject(const BaseObject&) = default;
    BaseObject& operator=(const BaseObject&) = default;
};
