#include "tables/TableManager.h"

#include "base/Log.h"
#include "base/text/LetterCase.h"
#include "tables/server/ServerTables.h"

namespace {

using Generation = std::vector<std::unique_ptr<TableBase>>;

struct Registry {
    std::function<std::vector<TableFile>(std::string_view)> source;
    // The tables loaded since the last reset, including replaced ones, and those loaded between the last two resets.
    // Their rows may still be in use.
    Generation tables, previous;
    bool isLoaded = false;
};
Registry registry;

void AppendRows(TableFile& table, const TableFile& more) {
    constexpr std::string_view open = "<Root>", close = "</Root>";
    const size_t end = table.xml.rfind(close), begin = more.xml.find(open);
    if (end == std::string::npos || begin == std::string::npos)
        throw std::runtime_error(fmt::format("{}: each file of a table needs {} and {}", more.name, open, close));
    table.xml.replace(end, std::string::npos, more.xml, begin + open.size());
}

}  // namespace

std::vector<TableManager::Type>& TableManager::Types() {
    static std::vector<Type> types;
    return types;
}

void TableManager::Add(Type type) {
    auto known = [&](const Type& other) { return other.name == type.name; };
    if (std::none_of(Types().begin(), Types().end(), known)) Types().push_back({type});
}

void TableManager::SetSource(std::function<std::vector<TableFile>(std::string_view)> source) {
    registry.source = std::move(source);
}

void TableManager::ClearData() {
    for (auto& type : Types()) type.Publish(nullptr);
    registry.previous = std::move(registry.tables);
    registry.tables.clear();
    registry.isLoaded = false;
}

void TableManager::LoadPreloadData() {
    LoadFolder("Common/PreloadXml/");
}

void TableManager::LoadCommonData() {
    LoadFolder("Common/Xml/");
}

void TableManager::LoadData() {
    LoadFolder("XmlConvert/");
    // In the order of registration, where each table comes after those that its GlobalCalcData reads.
    for (auto& type : Types())
        if (type.table) type.table->GlobalCalcData();
    LoadEnd();
}

void TableManager::LoadEnd() {
    registry.isLoaded = true;
}

bool TableManager::IsLoaded() {
    return registry.isLoaded;
}

void TableManager::LoadFolder(std::string_view folder) {
    for (auto& file : ReadFolder(folder)) LoadFile(std::move(file));
}

std::vector<TableFile> TableManager::ReadFolder(std::string_view folder) {
    std::vector<TableFile> tables;
    for (auto& file : registry.source(folder)) {
        std::string name = file.name.substr(0, file.name.find('-'));
        if (auto table = std::ranges::find(tables, name, &TableFile::name); table != tables.end())
            AppendRows(*table, file);
        else
            tables.push_back({std::move(name), std::move(file.xml)});
    }
    return tables;
}

void TableManager::LoadFile(TableFile file) {
    std::string name = "Design" + file.name;
    if (!file.name.empty()) name[6] = Util::ToUpper(name[6]);
    auto type = std::find_if(Types().begin(), Types().end(), [&](auto& known) { return known.name == name; });
    if (type == Types().end()) {
        if (!IsServerTable(name)) Log::Warning(fmt::format("No table reads {}.xml", file.name));
        return;
    }

    type->Publish(nullptr);
    auto table = type->make();
    try {
        table->Load(std::move(file.xml));
    } catch (const std::exception& error) {
        throw std::runtime_error(fmt::format("{}: {}", name, error.what()));
    }
    type->Publish(table.get());
    registry.tables.push_back(std::move(table));
}

void TableManager::ThrowMissing(std::string_view name) {
    throw std::logic_error(fmt::format("the table {} is not loaded", name));
}
