#pragma once

#include <vector>

// The collections of characters for which the player has taken the reward. Their modifiers hold for all his characters.
class CollectionManager {
public:
    static CollectionManager& Instance();

    void SetList(const std::vector<int>& collectionIds);  // all of them
    void SetList(int collectionId);                       // one more

    bool IsComplete(int collectionId) const;
    // The player has all characters of the collection, each in the grade that it asks for.
    static bool IsPossibleReward(int collectionId);
    static bool IsOpenCollection();  // the entry of the menu
    bool IsRewardNew() const;        // any reward waits

private:
    void UpdateContentsFunction() const;

    std::vector<int> _collectionList;
};
