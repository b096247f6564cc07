#include "server/state/Names.h"

#include <algorithm>

#include "base/Define.h"
#include "base/text/Utf8.h"
#include "server/state/Visit.h"
#include "tables/TableManager.h"
#include "tables/common/DesignProhibitedWords.h"

namespace {

// Blanks around a name, and letters that nobody can see, would make it look like another's.
bool IsPlain(std::string_view name) {
    if (name.starts_with(' ') || name.ends_with(' ')) return false;
    return std::ranges::none_of(Utf8::Decode(name), [](char32_t letter) {
        return letter < 0x20 || (letter >= 0x7F && letter < 0xA0) || letter == Utf8::Replacement ||
               (letter >= 0x200B && letter <= 0x200F) || (letter >= 0x2028 && letter <= 0x202E) || letter == 0xFEFF;
    });
}

AckParam::STATE CheckName(Visit& visit, const std::string& name) {
    const auto length = static_cast<int>(Utf8::Count16(name));
    if (length < Define::USER_NAME_MIN_LENGTH || length > Define::USER_NAME_LENGTH)
        return AckParam::STATE_USERNAME_IMPOSSIBLE_LENGTH;
    auto* words = TableManager::Find<DesignProhibitedWords>();
    if (words && words->CheckProhibitedWords(name)) return AckParam::STATE_USERNAME_PROHIBITION;
    if (!IsPlain(name)) return AckParam::STATE_USERNAME_IMPOSSIBLE;
    auto owner = visit.database.First<int>("SELECT id FROM accounts WHERE name = ?", name);
    return owner && *owner != visit.userId ? AckParam::STATE_USERNAME_EXIST : AckParam::STATE_SUCCESS;
}

}  // namespace

std::string Names::Change(Visit& visit, const std::string& name) {
    const auto state = CheckName(visit, name);
    if (state != AckParam::STATE_SUCCESS) throw Refusal{state};
    std::string before = visit.player.User()._name;
    visit.database.Run("UPDATE accounts SET name = ? WHERE id = ?", name, visit.userId);
    return before;
}
