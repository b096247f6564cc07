#pragma once

#include "client/connection/WWWLoader.h"

// Loads the player's data, once after each login.
class WWWGameDataLoader : public WWWLoader {
protected:
    void AddData() override;
    void AddAsyncData() override;
};

// Checks for new mail before later visits to the main scene, unless the last check was less than a minute ago.
class WWWMainSceneLoader : public WWWLoader {
protected:
    void AddAsyncData() override;
};

// For a window that needs several responses. Add its requests before calling Init.
class WWWPopupLoader : public WWWLoader {
public:
    using WWWLoader::AddInOrder;
    using WWWLoader::AddInParallel;
};
