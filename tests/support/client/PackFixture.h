#pragma once

#include <map>

#include "client/core/DataContainer.h"
#include "engine/files/PackCache.h"
#include "engine/objects/Background.h"
#include "engine/web/Web.h"
#include "support/EngineFixture.h"
#include "support/ScriptedTransport.h"
#include "support/TestZip.h"

// An in-memory server for packs, and a game whose only built-in content is what the test writes.
class PackFixture : public EngineFixture {
protected:
    PackFixture() {
        PackCache::Start(cacheFolder.path);
        Background::SetWaiting(true);
        Web::Start(std::make_unique<ScriptedTransport>([this](const WebRequest& request) {
            ++requests;
            auto pack = served.find(request.Url().substr(request.Url().rfind('/') + 1));
            return pack == served.end() ? WebAnswer{.status = 404} : WebAnswer{.status = 200, .body = pack->second};
        }));
        container.InitAssetBundleURL("http://packs/", "aos/", "manifest.zip");
    }
    ~PackFixture() override {
        Scenes::Clear();
        Web::Stop();
        Background::Stop();
        Background::SetWaiting(false);
        PackCache::Stop();
    }

    using FileList = std::vector<std::pair<std::string, std::string>>;
    void Announce(const std::string& name, const FileList& files) {
        served[name] = TestZip(files);
        container.AddAssetBundleData(name, PackHash::Of(served[name]), 0);
    }
    void Preload() {
        bool isOver = false;
        container.PreLoadAssetBundleStart({&container, [&] { isOver = true; }});
        for (int frame = 0; frame < 20 && !isOver; ++frame) Frame();
        EXPECT_TRUE(isOver);
    }

    TestContent builtIn;
    TestFolder cacheFolder;
    std::map<std::string, std::string> served;  // by the last part of the URL
    int requests = 0;
    DataContainer& container = DataContainer::Instance();
};
