#pragma once

#include <chrono>
#include <deque>
#include <filesystem>
#include <memory>
#include <string>

#include "engine/objects/SingleComponent.h"

class Picture;
class UISprite;

// Brings pictures from the web into widgets, one after another. Each is fetched once: then it is in memory and, when
// that is wanted, on the device.
class DownLoadTexture : public PerScene<DownLoadTexture> {
public:
    // What cannot be downloaded is shown as a picture of ours until the next login.
    void Add(const std::string& url, UISprite& tex, bool fileSave);

    // What the device keeps of an address; nothing when that is too old or no picture, and then it is removed.
    static std::shared_ptr<const Picture> LoadTexture(const std::string& url);

    static bool RemoveImageWhereTerm(const std::filesystem::path& file, std::chrono::seconds removeTerm);
    static void RemoveDirectoryWhereTerm(const std::filesystem::path& folder, std::chrono::seconds removeTerm);
    static void RemoveOld();  // what the device has kept too long, such as the pictures of past events

    void Update() override;

private:
    struct DownLoadData {
        std::string _url;
        Ref<UISprite> _texture;
        bool _fileSave;
    };

    Routine Download(DownLoadData data);
    void EndDownLoad(const DownLoadData& data, std::shared_ptr<const Picture> tex, bool isTween);

    std::deque<DownLoadData> _downLoadList;
    Routines::Id _download = 0;  // of the picture that is being fetched
    float _coolDown = 0;         // until the next one may start
};
