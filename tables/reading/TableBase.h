#pragma once

#include <algorithm>
#include <iterator>
#include <stdexcept>
#include <string>
#include <type_traits>
#include <utility>
#include <vector>

#include <fmt/format.h>

#include "base/Fields.h"
#include "base/OrderedMap.h"
#include "tables/reading/RowMap.h"
#include "tables/reading/RowReader.h"
#include "tables/reading/RowStore.h"

// A design table. Its class is called "Design" plus the name of its XML file, which has one element per row below
// "Root". An object is loaded only once; reloading a table creates a new object.
class TableBase {
public:
    virtual ~TableBase() = default;

    virtual void LoadXml(std::string& xml) = 0;
    virtual void CalcData() {}        // builds the indexes after the rows are loaded
    virtual void GlobalCalcData() {}  // calculations across tables, after all of them are loaded

    // Throws if the XML has an error, naming the row and the column.
    void Load(std::string xml);

protected:
    // Returns the value that an index holds for a key, or an empty value: a null row, an empty list or 0.
    template <class Map, class Key>
    static const typename Map::mapped_type& Find(const Map& index, const Key& key) {
        static const typename Map::mapped_type none{};
        auto found = index.find(key);
        return found == index.end() ? none : found->second;
    }

    // Adds an entry to an index. Throws if the key already exists.
    template <class Map, class Value>
    static void AddUnique(Map& index, const typename Map::key_type& key, Value&& value) {
        if (!index.try_emplace(key, std::forward<Value>(value)).second) ThrowRepeated(key);
    }
    template <class Key>
    [[noreturn]] static void ThrowRepeated(const Key& key) {
        throw std::invalid_argument(fmt::format("the key {} is used twice", key));
    }

private:
    std::string _xml;  // rows may refer to texts in it
};

// A table that keeps its rows in file order. A row is a struct that lists its columns:
//
//     struct DesignMailboxData {                             class DesignMailbox : public Table<DesignMailboxData> {
//         int _id = 0;                                       };
//         int _addresser = 0;  // text id of the sender
//
//         COLUMNS(_id, _addresser)
//     };
template <class RowData>
class RowTable : public TableBase {
public:
    using Data = RowData;

    std::vector<Row<Data>> _data;

    void LoadXml(std::string& xml) override {
        _rows.Reserve(CountElements(xml));
        ReadRows(xml, [this](RowReader& reader) {
            Data& row = _rows.Add();
            Data::Fields(row, reader);
            reader.End();
            if (!CheckRow(row)) _rows.RemoveLast();
        });
        for (auto& row : _rows) _data.push_back(&row);
    }

protected:
    // Returns whether to keep a row that was just read. May also change the row, or throw if it is invalid.
    virtual bool CheckRow(Data&) { return true; }

    RowStore<Data> _rows;  // not const, so that a table can complete its rows while loading
};

// The usual table, whose rows are looked up by an id. If an id occurs twice, the first row is used.
template <class RowData, auto Key = &RowData::_id>
class Table : public RowTable<RowData> {
public:
    using Id = std::remove_cvref_t<decltype(std::declval<RowData>().*Key)>;

    RowMap<Id, RowData> _dicData;

    // Returns null if there is no such row.
    Row<RowData> GetData(typename RowMap<Id, RowData>::Key id) const { return _dicData.Find(id); }

    void CalcData() override {
        for (auto& row : this->_rows) {
            if (!_dicData.Add(row.*Key, row)) {
                CalcRepeatedRow(row);
                continue;
            }
            try {
                CalcRow(row);
            } catch (const std::exception& error) {
                throw std::invalid_argument(fmt::format("row {}: {}", NameOf(row), error.what()));
            }
        }
    }

protected:
    // Returns the rows for which `fits` returns true, in file order.
    template <class Fits>
    std::vector<Row<RowData>> Select(Fits fits) const {
        std::vector<Row<RowData>> rows;
        for (auto& row : _dicData)
            if (fits(*row)) rows.push_back(row);
        return rows;
    }
    template <class Fits>
    std::vector<Row<RowData>> SelectInOrder(Fits fits) const {  // sorted by `_order`
        auto rows = Select(fits);
        std::ranges::stable_sort(rows, {}, [](auto& row) { return row->_order; });
        return rows;
    }

    // Calculates the derived fields of a row, and adds the row to the table's own indexes.
    virtual void CalcRow(RowData&) {}
    // Called instead of CalcRow if the row's id already exists.
    virtual void CalcRepeatedRow(RowData&) {}

private:
    // Returns the row's `_id` for error messages, even if the table uses another key: designers know the rows by `_id`.
    static auto NameOf(const RowData& row) {
        if constexpr (requires { row._id; })
            return row._id;
        else
            return row.*Key;
    }
};
