#include "client/developer/TestForm.h"

#include "base/numbers/Numbers.h"
#include "base/text/TextFormat.h"
#include "client/frame/windows/MsgBox.h"
#include "engine/controls/UIInput.h"
#include "tables/TableManager.h"

namespace {

enum Text { needsNumber = 75001 };

template <class T>
T Read(std::string_view path, const std::string& text, std::optional<T> whenEmpty) {
    if (auto number = text.empty() ? whenEmpty : TryParseNumber<T>(text)) return *number;
    throw TestForm::Mistake{FormatText(TableManager::String(needsNumber), std::string(path))};
}

}  // namespace

const std::string& TestForm::Text(std::string_view path) const {
    return _inputs.Child(path).Need<UIInput>().Value();
}

std::optional<int> TestForm::TryNumber(std::string_view path) const {
    return TryParseNumber<int>(Text(path));
}

int TestForm::Number(std::string_view path, std::optional<int> whenEmpty) const {
    return Read(path, Text(path), whenEmpty);
}

int64_t TestForm::LongNumber(std::string_view path, std::optional<int64_t> whenEmpty) const {
    return Read(path, Text(path), whenEmpty);
}

float TestForm::Fraction(std::string_view path) const {
    return Read<float>(path, Text(path), 0.0f);
}

void TestForm::Show(const Mistake& mistake) {
    MsgBox::Instance().Show(MsgBox::MsgBox_One, mistake.text);
}
