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

// A design table. Its class is named "Design" and its subject; its file holds one element a row below "Root". The
// object is filled once: a table that loads anew is a new one.
class TableBase {
public:
    virtual ~TableBase() = default;

    virtual void LoadXml(std::string& xml) = 0;
    virtual void CalcData() {}        // builds the indexes, once the rows are in
    virtual void GlobalCalcData() {}  // work across tables, once all of them are in

    // An error names the row and the column.
    void Load(std::string xml);

protected:
    // What an index holds under a key, or an empty value: no row, an empty list, 0.
    template <class Map, class Key>
    static const typename Map::mapped_type& Find(const Map& index, const Key& key) {
        static const typename Map::mapped_type none{};
        auto found = index.find(key);
        return found == index.end() ? none : found->second;
    }

    // For keys that must be unique: a repeated one throws.
    template <class Map, class Value>
    static void AddUnique(Map& index, const typename Map::key_type& key, Value&& value) {
        if (!index.try_emplace(key, std::forward<Value>(value)).second) ThrowRepeated(key);
    }
    template <class Key>
    [[noreturn]] static void ThrowRepeated(const Key& key) {
        throw std::invalid_argument(fmt::format("the key {} is there twice", key));
    }

private:
    std::string _xml;  // texts of the rows may point into it
};

// The rows of a table in file order. A row is a struct with one list of its columns:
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
    // Whether a row that was just read stays. May change it, and throw for one that may not be there.
    virtual bool CheckRow(Data&) { return true; }

    RowStore<Data> _rows;  // for what a table adds to its rows while it loads
};

// The usual table, whose rows are found by an id. The first row of an id counts.
template <class RowData, auto Key = &RowData::_id>
class Table : public RowTable<RowData> {
public:
    using Id = std::remove_cvref_t<decltype(std::declval<RowData>().*Key)>;

    RowMap<Id, RowData> _dicData;

    // None when there is no such row.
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
    // Those that fit, in file order.
    template <class Fits>
    std::vector<Row<RowData>> Select(Fits fits) const {
        std::vector<Row<RowData>> rows;
        for (auto& row : _dicData)
            if (fits(*row)) rows.push_back(row);
        return rows;
    }
    template <class Fits>
    std::vector<Row<RowData>> SelectInOrder(Fits fits) const {  // for rows with an `_order`
        auto rows = Select(fits);
        std::ranges::stable_sort(rows, {}, [](auto& row) { return row->_order; });
        return rows;
    }

    // Works out what a row does not say itself, and adds it to the table's own indexes.
    virtual void CalcRow(RowData&) {}
    // For a row whose id has one already.
    virtual void CalcRepeatedRow(RowData&) {}

private:
    // What a designer finds the row by, also where the table finds it by something else.
    static auto NameOf(const RowData& row) {
        if constexpr (requires { row._id; })
            return row._id;
        else
            return row.*Key;
    }
};
