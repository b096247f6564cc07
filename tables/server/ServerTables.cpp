#include "tables/server/ServerTables.h"

#include "base/TypeName.h"
#include "tables/TableManager.h"
#include "tables/server/DesignEvent.h"
#include "tables/server/DesignGachaData.h"
#include "tables/server/DesignGachaGroup.h"
#include "tables/server/DesignStart.h"

MAKE_TABLE(DesignEvent)
MAKE_TABLE(DesignEventBox)
MAKE_TABLE(DesignEventReward)
MAKE_TABLE(DesignStart)

namespace {

template <class... Tables>
struct TableList {
    static void Register() { (TableManager::Add<Tables>(), ...); }
    static bool Has(std::string_view name) { return ((name == TypeName<Tables>()) || ...); }
};
using ServerTables =
    TableList<DesignGachaData, DesignGachaGroup, DesignEvent, DesignEventBox, DesignEventReward, DesignStart>;

}  // namespace

void RegisterServerTables() {
    ServerTables::Register();
}

bool IsServerTable(std::string_view className) {
    return ServerTables::Has(className);
}
