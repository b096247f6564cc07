#pragma once

#include <iterator>
#include <string>
#include <vector>

#include "base/OrderedMap.h"
#include "tables/Row.h"
#include "tables/RowReader.h"

// A design table. Its class is named "Design" and its subject; its file holds one element a row below "Root".
class TableBase {
public:
    virtual ~TableBase() = default;

    virtual void ClearData() = 0;
    virtual void LoadXml(pugi::xml_node root) = 0;
    virtual void CalcData() = 0;                    // builds the indexes, once the rows are in
    virtual void GlobalCalcData() {}                // work across tables, once all of them are in

    // Reads a file from the start. An error names the row and the column.
    void Load(std::string xml);

private:
    std::string _xml;  // texts of the rows may point into it
};

// The usual table: rows in file order, and the first row of each id. A row is a struct with `_id` and one column list,
// which serves reading and writing:
//
//     struct DesignMailboxData {                             class DesignMailbox : public Table<DesignMailboxData> {
//         int _id = 0;                                       };
//         int _addresser = 0;  // text id of the sender
//
//         template <class Self, class F>
//         static void Fields(Self& self, F& f) {
//             f("id", self._id);
//             f("addresser", self._addresser);
//         }
//     };
template <class RowData>
class Table : public TableBase {
public:
    using Data = RowData;
    using Id = decltype(Data::_id);

    std::vector<Row<Data>> _data;
    OrderedMap<Id, Row<Data>> _dicData;

    // The first row of that id, or none.
    Row<Data> GetData(typename OrderedMap<Id, Row<Data>>::Lookup id) const {
        auto found = _dicData.find(id);
        return found == _dicData.end() ? nullptr : found->second;
    }

    void ClearData() override {
        _data.clear();
        _dicData.clear();
        _rows.clear();
    }
    void LoadXml(pugi::xml_node root) override {
        _rows.reserve(static_cast<size_t>(std::distance(root.begin(), root.end())));  // they never move
        ReadRows(root, [this](RowReader& reader) { Data::Fields(_rows.emplace_back(), reader); });
        for (auto& row : _rows) _data.push_back(&row);
    }
    void CalcData() override {
        for (auto& row : _data) _dicData.try_emplace(row->_id, row);
    }

protected:
    std::vector<Data> _rows;  // owns them; for what a table adds to its rows while it loads
};
