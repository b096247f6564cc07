#include "protocol/progress/World.h"

#include "tables/TableManager.h"
#include "tables/stages/DesignWorld.h"

bool World::IsReset(DateTime curTime) const {
    using enum DesignWorldData::ClearLimit;
    auto designWorld = TableManager::Get<DesignWorld>().GetData(_worldId);
    if (!designWorld) throw std::logic_error(fmt::format("null == designWorld - {}", _worldId));

    switch (designWorld->_clearLimit) {
        case Daily: return _resetTime.Date() < curTime.Date();
        case Weekly: return Util::getweekofyear(_resetTime) < Util::getweekofyear(curTime);
        default: return false;
    }
}
