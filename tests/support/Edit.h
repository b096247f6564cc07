#pragma once

#include "tables/TableManager.h"

// For fixtures that read the tables anew for each test, which may then change their rows.

template <class T>
T& Edit(Row<T> row) {
    return const_cast<T&>(*row);
}

template <class Table>
typename Table::Data& Edit(int id) {
    return Edit(TableManager::Get<Table>().GetData(id));
}
