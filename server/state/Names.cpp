#include "server/state/Names.h"

#include <unicode/normalizer2.h>
#include <unicode/uchar.h>
#include <unicode/unistr.h>
#include <unicode/uspoof.h>

#include "base/Define.h"
#include "base/text/Utf8.h"
#include "server/state/Visit.h"
#include "tables/TableManager.h"
#include "tables/common/DesignProhibitedWords.h"

namespace {

constexpr char32_t emptyBraille = 0x2800, emojiStyle = 0xFE0F;  // keyboards add emojiStyle after some symbols

bool IsInvisible(char32_t letter) {
    const auto code = static_cast<UChar32>(letter);
    return letter == Utf8::replacement || letter == emptyBraille || (letter != ' ' && !u_isgraph(code)) ||
           u_hasBinaryProperty(code, UCHAR_DEFAULT_IGNORABLE_CODE_POINT);
}

// The game has no font for emoji, and would draw an empty box.
bool IsEmoji(char32_t letter) {
    return u_hasBinaryProperty(static_cast<UChar32>(letter), UCHAR_EMOJI_PRESENTATION);
}

// Returns whether a name has no emoji, no spaces around it and no invisible characters. Spaces and invisible characters
// could make it look like another player's name.
bool IsPlain(std::string_view name) {
    if (name.starts_with(' ') || name.ends_with(' ')) return false;
    char32_t before = ' ';
    for (char32_t letter : Utf8::Decode(name)) {
        const bool isStyle =
            letter == emojiStyle && u_hasBinaryProperty(static_cast<UChar32>(before), UCHAR_EXTENDED_PICTOGRAPHIC);
        if ((IsInvisible(letter) && !isStyle) || IsEmoji(letter)) return false;
        before = letter;
    }
    return true;
}

// Returns a string that is the same for names that look alike, even if they differ in case or alphabet.
std::string LikenessOf(std::string_view name) {
    UErrorCode error = U_ZERO_ERROR;
    static const icu::LocalUSpoofCheckerPointer checker(uspoof_open(&error));
    const auto* plainForm = icu::Normalizer2::getNFKCCasefoldInstance(error);
    icu::UnicodeString seen, likeness;
    uspoof_getSkeletonUnicodeString(checker.getAlias(), 0, icu::UnicodeString::fromUTF8(name), seen, &error);
    if (U_SUCCESS(error)) seen = plainForm->normalize(seen, error);
    uspoof_getSkeletonUnicodeString(checker.getAlias(), 0, seen, likeness, &error);
    if (U_FAILURE(error)) throw std::runtime_error(u_errorName(error));
    std::string text;
    return likeness.toUTF8String(text);
}

void KeepLikeness(Database& database, int userId, const std::string& name) {
    database.Run("INSERT OR REPLACE INTO likenesses VALUES (?, ?)", userId, LikenessOf(name));
}

AckParam::STATE CheckName(Visit& visit, const std::string& name) {
    const auto length = static_cast<int>(Utf8::Count16(name));
    if (length < Define::USER_NAME_MIN_LENGTH || length > Define::USER_NAME_LENGTH)
        return AckParam::STATE_USERNAME_IMPOSSIBLE_LENGTH;
    auto* words = TableManager::Find<DesignProhibitedWords>();
    if (words && words->CheckProhibitedWords(name)) return AckParam::STATE_USERNAME_PROHIBITION;
    if (!IsPlain(name)) return AckParam::STATE_USERNAME_IMPOSSIBLE;
    auto other = visit.database.First<int>("SELECT userId FROM likenesses WHERE likeness = ? AND userId <> ?",
                                           LikenessOf(name), visit.userId);
    return other ? AckParam::STATE_USERNAME_EXIST : AckParam::STATE_SUCCESS;
}

}  // namespace

void Names::MakeTables(Database& database) {
    database.Run(
        "CREATE TABLE IF NOT EXISTS likenesses ("
        "userId INTEGER PRIMARY KEY REFERENCES accounts ON DELETE CASCADE, likeness TEXT NOT NULL)");
    database.Run("CREATE INDEX IF NOT EXISTS likenessesAlike ON likenesses (likeness)");
    // Names that were stored by an older server have no likeness yet.
    Database::Transaction transaction(database);
    for (auto& [userId, name] : database.All<std::pair<int, std::string>>(
             "SELECT id, name FROM accounts WHERE name <> '' AND id NOT IN (SELECT userId FROM likenesses)"))
        KeepLikeness(database, userId, name);
    transaction.Commit();
}

std::string Names::Change(Visit& visit, const std::string& name) {
    const auto state = CheckName(visit, name);
    if (state != AckParam::STATE_SUCCESS) throw Refusal{state};
    std::string before = visit.player.User()._name;
    visit.database.Run("UPDATE accounts SET name = ? WHERE id = ?", name, visit.userId);
    KeepLikeness(visit.database, visit.userId, name);
    return before;
}
