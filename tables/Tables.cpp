#include "tables/Tables.h"

#include "tables/TableManager.h"

void RegisterTables() {
    // A table stands behind those that its GlobalCalcData reads.
}
