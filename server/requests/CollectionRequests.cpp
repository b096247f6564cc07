#include "protocol/requests/CollectionRecords.h"
#include "rules/Book.h"
#include "rules/Collections.h"
#include "server/GameServer.h"
#include "server/requests/Requests.h"
#include "server/state/StoredRecords.h"
#include "tables/TableManager.h"
#include "tables/characters/DesignCollection.h"

namespace {

void GetBookCharacter(Visit& visit, const GetBookCharacterReq&, GetBookCharacterAck& answer) {
    for (auto& page : visit.player.All<BookPage>()) answer._list.push_back(page._characterId);
}

void RewardBookCharacter(Visit& visit, const RewardBookCharacterReq& request, RewardBookCharacterAck& answer) {
    Player& player = visit.player;
    for (int characterId : request._characterId) {
        if (!player.Has<Character>(characterId) || player.Has<BookPage>(characterId)) continue;
        player.Put(characterId, BookPage{characterId});
        player.Grant({Book::RewardOf(characterId)});
        answer._characterId.push_back(characterId);
    }
    player.TakeChanges(answer);
}

void GetCollection(Visit& visit, const GetCollectionReq&, GetCollectionAck& answer) {
    for (auto& collection : visit.player.All<CompletedCollection>()) answer._collectionList.push_back(collection._id);
}

void RewardCollection(Visit& visit, const RewardCollectionReq& request, RewardCollectionAck& answer) {
    Player& player = visit.player;
    const auto row = RequireValid(TableManager::Get<DesignCollection>().GetData(request._collectionId));
    Require(!player.Has<CompletedCollection>(row->_id));
    Require(Collections::CanComplete(*row, [&](int characterId) { return player.Find<Character>(characterId); }));

    player.Put(row->_id, CompletedCollection{row->_id});
    answer._collectionId = row->_id;
    answer._rewards = row->GetRewards();
    player.Grant(answer._rewards);
    player.TakeChanges(answer);
}

}  // namespace

void AddCollectionRequests(GameServer& server) {
    server.Add(GetBookCharacter);
    server.Add(RewardBookCharacter);
    server.Add(GetCollection);
    server.Add(RewardCollection);
}
