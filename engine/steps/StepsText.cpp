#include "engine/steps/StepsText.h"

#include "engine/steps/StepsFailure.h"
#include "engine/steps/StepsLine.h"
#include "engine/steps/StepsNumbers.h"
#include "engine/steps/StepsSkim.h"

std::string StepsText::Filled(std::string_view line) {
    std::string filled;
    bool isQuoted = false;
    for (size_t i = 0; i < line.size(); ++i) {
        if (line[i] == '"' && (i == 0 || line[i - 1] != '\\')) isQuoted = !isQuoted;
        if (line[i] != '<' || !named) {
            filled += line[i];
            continue;
        }
        size_t end = i;
        for (int depth = 1; depth > 0;) {
            end = line.find_first_of("<>", end + 1);
            if (end == line.npos) throw StepsFailure("a < is not closed");
            depth += line[end] == '<' ? 1 : -1;
        }
        const std::string inner = Filled(line.substr(i + 1, end - i - 1));
        StepsLine name(inner);
        const bool isNumber = name.Take("noted");
        const std::string text =
            StepsLine::Quoted(isNumber ? std::to_string(StepsNumbers::Noted(name.Word("the path"))) : named(name));
        const bool isWord =
            !isQuoted && (i == 0 || line[i - 1] == ' ');  // false within a word, as in -<shop 301 price>
        filled += isWord ? text : text.substr(1, text.size() - 2);
        i = end;
    }
    return filled;
}

bool StepsText::Reads(std::string_view shown, std::string_view written) {
    if (StepsSkim::isOn && StepsSkim::isTranslation && StepsSkim::isTranslation(shown, written)) return true;
    const size_t star = written.find('*');
    if (star == written.npos) return shown == written;
    if (!shown.starts_with(written.substr(0, star))) return false;
    shown.remove_prefix(star);
    written.remove_prefix(star + 1);
    for (size_t left = shown.size() + 1; left-- > 0; shown.remove_prefix(std::min<size_t>(shown.size(), 1)))
        if (Reads(shown, written)) return true;
    return false;
}
