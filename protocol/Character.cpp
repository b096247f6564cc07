#include "protocol/Character.h"

Shared<Character> Character::Copy() const {
    auto copy = MakeShared<Character>(*this);
    copy->_isUser = true;
    copy->_isBook = false;
    copy->ResetContentsFunctionList();
    return copy;
}

void Character::SetMagicList(std::vector<int> list) {
    _magicList = std::move(list);
    ResetContentsFunctionList();
}
