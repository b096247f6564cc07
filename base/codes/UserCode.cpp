#include "base/codes/UserCode.h"

#include "base/Define.h"
#include "base/program/Settings.h"
#include "base/text/LetterCase.h"

namespace {

constexpr int numberBase = 36;
constexpr size_t idLength = 5;
constexpr size_t idPlaces[idLength] = {3, 5, 2, 6, 1};  // positions of the id's digits within the code

const std::string& Symbols() {
    auto& symbols = Settings::Get("USER_CODE_SYMBOLS");
    if (symbols.size() != numberBase) throw std::invalid_argument("USER_CODE_SYMBOLS must have 36 symbols");
    return symbols;
}

// Returns two digits that vary between accounts created on the same day.
std::string MillisecondDigits(int millisecond) {
    auto digits = std::to_string(millisecond) + "0";
    return digits.substr(0, 2);
}

}  // namespace

std::string UserCode::GetUserCode(int userId, DateTime createTime) {
    auto& symbols = Symbols();
    auto id = EncodeDecimal(userId, numberBase);
    if (id.size() < idLength) id.insert(0, idLength - id.size(), symbols[0]);

    auto digits = MillisecondDigits(createTime.Millisecond());
    std::string code(Define::USER_CODE_LENGTH, symbols[createTime.Day()]);
    code.front() = symbols[digits[0] - '0'];
    code.back() = symbols[digits[1] - '0'];
    for (size_t i = 0; i < idLength; ++i) code[idPlaces[i]] = id[i];
    return code;
}

int UserCode::GetUserIDFromUserCode(std::string_view userCode) {
    if (userCode.size() != Define::USER_CODE_LENGTH) return 0;
    std::string id;
    for (auto place : idPlaces) id += userCode[place];
    return DecodeDecimal(id, numberBase);
}

std::string UserCode::EncodeDecimal(int dec, int decimalValue) {
    if (decimalValue > numberBase) return "";
    if (decimalValue < 2 || dec < 0) throw std::out_of_range("a number or base that has no code");
    std::string code;
    do code.insert(code.begin(), Symbols()[dec % decimalValue]);
    while (dec /= decimalValue);
    return code;
}

int UserCode::DecodeDecimal(std::string_view code, int decimalValue) {
    int64_t number = 0;
    for (char symbol : code) {
        number = number * decimalValue + GetDecodeIndex(symbol);
        if (number > INT32_MAX) throw std::overflow_error("the code stands for too large a number");
    }
    return static_cast<int>(number);
}

int UserCode::GetDecodeIndex(char value) {
    size_t index = Symbols().find(Util::ToUpper(value));
    if (index == std::string::npos) throw std::invalid_argument("not a symbol of a user code");
    return static_cast<int>(index);
}
