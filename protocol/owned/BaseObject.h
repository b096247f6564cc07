#pragma once

#include <cstdint>
#include <string>

#include "base/Fields.h"

// What the player owns and a card shows: a character, an item or a currency.
struct BaseObject {
    int64_t _idx = 0;  // the server's; 0 for what is only shown
    int _designId = 0;
    int64_t _prevCount = 0;  // before the change that an answer reports
    int64_t _count = 0;
    int _enchantLevel = 0;
    int _grade = 1;
    int _gachaEffectGrade = 0;  // that a draw shows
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
