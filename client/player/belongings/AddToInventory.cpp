#include "client/player/belongings/AddToInventory.h"

#include "client/player/Global.h"
#include "client/scenes/MainScene.h"

void AddToInventory(const std::vector<Shared<Item>>& items, const std::vector<Shared<ItemMoney>>& moneys) {
    Global::Instance()._inventory.Add(items);
    Global::Instance()._inventory.Add(moneys);
    MainScene::InvokeUpdateInventory();
}

void StoreNewCharacters(const std::vector<Shared<Character>>& characters) {
    for (auto& character : characters) character->_isNew = true;
    Global::Instance()._inventory.Add(characters);
}
