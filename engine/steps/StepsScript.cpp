#include "engine/steps/StepsScript.h"

#include <sstream>

#include "base/text/Trim.h"
#include "engine/files/Files.h"
#include "engine/steps/StepsFailure.h"
#include "engine/steps/StepsLine.h"

namespace {

constexpr int maxIncludeDepth = 16, maxRepeats = 10'000;

std::string Load(const std::filesystem::path& file) {
    auto text = Files::Load(file);
    if (!text) throw StepsFailure("{} cannot be read", file.string());
    return *text;
}

void Collect(const std::string& text, const std::filesystem::path& file, int depth, StepsScript::Lines& lines) {
    if (depth > maxIncludeDepth) throw StepsFailure("{} includes itself", file.string());
    std::istringstream stream(text);
    std::string each;
    for (int number = 1; std::getline(stream, each); ++number) {
        StepsLine line(each);
        if (line.Take("include")) {
            const auto included = file.parent_path() / line.Word("the file");
            for (int times = line.IsAtEnd() ? 1 : line.Count("the number", maxRepeats); times > 0; --times)
                Collect(Load(included), included, depth + 1, lines);
        } else if (!line.IsAtEnd()) {
            lines.push_back({fmt::format("{}:{}", file.string(), number), std::string(Trim(each))});
        }
    }
}

}  // namespace

StepsScript::Lines StepsScript::Read(const std::filesystem::path& file) {
    return Parse(Load(file), file);
}

StepsScript::Lines StepsScript::Parse(const std::string& text, const std::filesystem::path& name) {
    Lines lines;
    Collect(text, name, 0, lines);
    return lines;
}
