#pragma once

#include "client/connection/WWWLoader.h"

// Everything that the game knows of the player, once after each login.
class WWWGameDataLoader : public WWWLoader {
protected:
    void AddData() override;
    void AddAsyncData() override;
};

// Before each later visit of the main scene: whether mail has come meanwhile.
class WWWMainSceneLoader : public WWWLoader {
protected:
    void AddAsyncData() override;
};

// For a window that needs several answers. Its requests are named before Init.
class WWWPopupLoader : public WWWLoader {
public:
    using WWWLoader::AddAtOnce;
    using WWWLoader::AddInOrder;
};
