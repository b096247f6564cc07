#include "client/program/RowsInSteps.h"

#include <pugixml.hpp>

#include "base/numbers/Numbers.h"
#include "base/text/SplitList.h"
#include "base/text/TextFormat.h"
#include "client/core/ResManager.h"
#include "engine/steps/StepsFailure.h"
#include "engine/steps/StepsLine.h"
#include "engine/steps/StepsText.h"
#include "tables/TableManager.h"
#include "tables/common/DesignLanguage.h"
#include "tables/stages/DesignStage.h"

namespace {

// Puts the values into the placeholders of the text. A placeholder without a value becomes "*", which matches anything.
std::string Filled(std::string_view text, const std::vector<std::string>& values) {
    std::string open(text);
    for (size_t at = open.find('{'); at != open.npos; at = open.find('{', at + 1)) {
        const size_t end = open.find_first_of(",:}", at);
        auto place = TryParseNumber<size_t>(std::string_view(open).substr(at + 1, end - at - 1));
        if (place && *place >= values.size()) open.replace(at, open.find('}', at) - at + 1, 1, '*');
    }
    std::vector<TextArgument> arguments;
    for (auto& value : values) {
        auto number = TryParseNumber<int64_t>(value);
        arguments.push_back(number ? TextArgument(*number) : TextArgument(value));
    }
    return FormatTextList(open, arguments);
}

std::string TextOf(int id, const std::vector<std::string>& values) {
    std::string_view text = TableManager::Find<DesignLanguage>() ? TableManager::String(id) : "";
    if (text.empty()) text = TableManager::CommonString(id);
    if (text.empty()) throw StepsFailure("there is no text {}", id);
    return Filled(text, values);
}

std::string Cell(const std::string& table, const std::string& id, const std::string& column) {
    const Bytes xml = ResManager::GetText("XmlConvert/", table);
    pugi::xml_document rows;
    if (!xml || !rows.load_buffer(xml->data(), xml->size())) throw StepsFailure("there is no table {}", table);
    for (auto& row : rows.document_element())
        if (row.first_attribute().value() == id) return row.attribute(column.c_str()).value();
    throw StepsFailure("the table {} has no row {}", table, id);
}

// Returns the value as the game shows it: a number has commas between the thousands.
std::string Shown(const std::string& value) {
    auto number = TryParseNumber<int64_t>(value);
    return number ? TextArgument(*number).ToString("N0") : value;
}

std::string Named(StepsLine& name) {
    const std::string table = name.Word("the table"), id = name.Word("the id");
    if (table == "text") {
        std::vector<std::string> values;
        while (!name.IsAtEnd()) values.push_back(name.Word("a value"));
        return TextOf(ParseNumber<int>(id), values);
    }
    if (table == "lastStage") {
        const int last = TableManager::Get<DesignStage>().GetLastStage(ParseNumber<int>(id));
        return std::to_string(name.Take("before") ? last - 1 : last);
    }
    if (name.IsAtEnd()) return TextOf(ParseNumber<int>(Cell(table, id, "name")), {});
    const std::string value = Cell(table, id, name.Word("the column"));
    if (name.IsAtEnd()) return Shown(value);
    return Shown(Util::GetSplitList<std::string>(value).at(name.Count("the place", INT8_MAX) - 1));
}

}  // namespace

void AddRowsToSteps() {
    StepsText::named = Named;
}
