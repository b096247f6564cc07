#include "server/state/Names.h"

#include <algorithm>

#include "base/Define.h"
#include "base/text/Utf8.h"
#include "server/state/Visit.h"
#include "tables/TableManager.h"
#include "tables/common/DesignProhibitedWords.h"

namespace {

bool IsUnseen(char32_t letter) {
    constexpr std::pair<char32_t, char32_t> ranges[] = {
        {0x00, 0x1F},      // controls
        {0x7F, 0x9F},      // more of them
        {0x200B, 0x200F},  // spaces without width, joiners, marks of direction
        {0x2028, 0x202E},  // ends of line and paragraph, changes of direction
        {0xFEFF, 0xFEFF},  // the mark of byte order
    };
    return letter == Utf8::Replacement ||
           std::ranges::any_of(ranges, [=](auto range) { return letter >= range.first && letter <= range.second; });
}

// Blanks around a name, and letters that nobody can see, would make it look like another's.
bool IsPlain(std::string_view name) {
    return !name.starts_with(' ') && !name.ends_with(' ') && std::ranges::none_of(Utf8::Decode(name), IsUnseen);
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
