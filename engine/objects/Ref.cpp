#include "engine/objects/Ref.h"

#include <vector>

namespace {

// Never freed, because static objects may still call Vanish after everything else is gone.
template <class Slot>
std::vector<Slot>& Table() {
    static auto& table = *new std::vector<Slot>;
    return table;
}
std::vector<uint32_t>& FreeSlots() {
    static auto& free = *new std::vector<uint32_t>;
    return free;
}

}  // namespace

Referable::Referable() {
    auto& table = Table<Slot>();
    auto& free = FreeSlots();
    if (free.empty()) {
        _slot = static_cast<uint32_t>(table.size());
        table.push_back({this, 1});
        _slots = table.data();
    } else {
        _slot = free.back();
        free.pop_back();
        table[_slot].target = this;
    }
    _generation = table[_slot].generation;
}

void Referable::Vanish() {
    if (HasVanished()) return;
    _generation = 0;
    Slot& slot = _slots[_slot];
    slot.target = nullptr;
    // A slot that has used up its generation numbers is never reused. Otherwise an old Ref could match a new object.
    if (++slot.generation != 0) FreeSlots().push_back(_slot);
}
