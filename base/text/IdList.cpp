#include "base/text/IdList.h"

#include <fmt/ranges.h>

#include "base/numbers/Numbers.h"
#include "base/text/SplitList.h"

std::vector<int> ReadIdList(std::string_view text) {
    std::vector<int> ids;
    for (auto& part : Util::GetSplitList<std::string>(text))
        if (auto id = TryParseNumber<int>(part)) ids.push_back(*id);
    return ids;
}

std::string WriteIdList(const std::vector<int>& ids) {
    return fmt::format("{}", fmt::join(ids, ","));
}
