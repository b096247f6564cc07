#include "engine/steps/StepsNumbers.h"

#include "base/numbers/Numbers.h"
#include "engine/device/Device.h"
#include "engine/files/Files.h"
#include "engine/steps/Steps.h"
#include "engine/steps/StepsFailure.h"
#include "engine/steps/StepsLine.h"
#include "engine/steps/StepsSkim.h"
#include "engine/steps/StepsWorld.h"

namespace {

std::filesystem::path NoteFile(std::string path) {
    std::ranges::replace(path, '/', ' ');
    return Device::DataFolder() / ("noted " + path + ".txt");
}

// Returns the first number in the text. Thousands may have commas.
std::optional<int64_t> FindNumber(std::string text) {
    std::erase(text, ',');
    const size_t begin = std::min(text.find_first_of("0123456789"), text.size());
    const size_t end = std::min(text.find_first_not_of("0123456789", begin), text.size());
    auto number = TryParseNumber<int64_t>(std::string_view(text).substr(begin, end - begin));
    return number && begin > 0 && text[begin - 1] == '-' ? -*number : number;
}

int64_t NumberIn(const std::string& text) {
    auto number = FindNumber(text);
    if (!number) throw StepsFailure("{} has no number", StepsLine::Quoted(text));
    return *number;
}

void Save(const std::string& path, int64_t number) {
    if (!Files::Save(NoteFile(path), std::to_string(number))) throw StepsFailure("the number cannot be saved");
}

}  // namespace

void StepsNumbers::Note(Steps&, StepsLine& line) {
    const std::string path = line.Word("the path");
    Save(path, NumberIn(StepsWorld::TextOf(path)));
}

void StepsNumbers::WaitForChange(Steps&, StepsLine& line) {
    const std::string path = line.Word("the path");
    const int64_t before = Noted(path);
    const bool isMore = line.Take("more"), isLess = !isMore && line.Take("less");
    int64_t change = 0;
    while (!isMore && !isLess && !line.IsAtEnd()) change += NumberIn(line.Word("the change"));

    auto fits = [&] {
        const auto now = StepsWorld::IsShown(path) ? FindNumber(StepsWorld::TextOf(path)) : std::nullopt;
        if (!now) return false;
        return isMore ? now > before : isLess ? now < before : now == before + change;
    };
    try {
        Steps::Wait(fits);
    } catch (const StepsFailure& failure) {
        if (!StepsSkim::isOn)
            throw StepsFailure("{}: it was {} and reads {}", failure.what(), before, StepsWorld::TextOf(path));
    }
    Save(path, NumberIn(StepsWorld::TextOf(path)));
}

int64_t StepsNumbers::Noted(const std::string& path) {
    auto text = Files::Load(NoteFile(path));
    if (!text) throw StepsFailure("no number of {} was noted", path);
    return ParseNumber<int64_t>(*text);
}
