#include "client/player/belongings/CollectionManager.h"

#include "base/Contains.h"
#include "client/player/Global.h"
#include "client/player/progress/OpenContentRule.h"
#include "rules/Collections.h"
#include "rules/Modifiers.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignCollection.h"

namespace {

bool IsPossible(const DesignCollectionData& row) {
    return Collections::CanComplete(row, [](int id) { return Global::Instance()._inventory._char.FindCharacter(id); });
}

}  // namespace

CollectionManager& CollectionManager::Instance() {
    static CollectionManager manager;
    return manager;
}

void CollectionManager::SetList(const std::vector<int>& collectionIds) {
    _collectionList.clear();
    for (int id : collectionIds)
        if (!IsComplete(id)) _collectionList.push_back(id);
    UpdateContentsFunction();
}

void CollectionManager::SetList(int collectionId) {
    if (IsComplete(collectionId)) return;
    _collectionList.push_back(collectionId);
    UpdateContentsFunction();
}

bool CollectionManager::IsComplete(int collectionId) const {
    return Util::Contains(_collectionList, collectionId);
}

bool CollectionManager::IsPossibleReward(int collectionId) {
    auto row = TableManager::Get<DesignCollection>().GetData(collectionId);
    return row && IsPossible(*row);
}

bool CollectionManager::IsOpenCollection() {
    return OpenContentRule::IsOpen(OpenContentType::openMenu_Collection);
}

bool CollectionManager::IsRewardNew() const {
    if (!IsOpenCollection()) return false;
    auto& rows = TableManager::Get<DesignCollection>()._data;
    return std::ranges::any_of(rows, [this](auto row) { return !IsComplete(row->_id) && IsPossible(*row); });
}

void CollectionManager::UpdateContentsFunction() const {
    Global::Instance()._accountFunctions.Set(AccountFunctions::Collection, Modifiers::OfCollections(_collectionList));
}
