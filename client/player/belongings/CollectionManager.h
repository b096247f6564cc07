#pragma once

#include <vector>

// The character collections whose reward the player has claimed. Their modifiers apply to all the player's characters.
class CollectionManager {
public:
    static CollectionManager& Instance();

    void SetList(const std::vector<int>& collectionIds);  // replaces the whole list
    void SetList(int collectionId);                       // adds one collection

    bool IsComplete(int collectionId) const;
    // Whether the player has all characters of the collection, each at the required grade.
    static bool IsPossibleReward(int collectionId);
    static bool IsOpenCollection();  // whether the menu entry of the collections is open
    bool IsRewardNew() const;        // whether any reward can be claimed

private:
    void UpdateContentsFunction() const;

    std::vector<int> _collectionList;
};
