#pragma once

#include "tables/TableManager.h"

// Lets a test change table rows, which are const. Only for fixtures that reload the tables for each test.

template <class T>
T& Edit(Row<T> row) {
    return const_cast<T&>(*row);
}

template <class Table>
typename Table::Data& Edit(int id) {
    return Edit(TableManager::Get<Table>().GetData(id));
}
