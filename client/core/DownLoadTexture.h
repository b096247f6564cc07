#pragma once

#include <chrono>
#include <deque>
#include <filesystem>
#include <memory>
#include <string>

#include "engine/objects/SingleComponent.h"

class Picture;
class UISprite;

// Downloads pictures and shows them in widgets, one after the other. A downloaded picture stays in memory until the
// next login and, if fileSave is set, is also stored on the device.
class DownLoadTexture : public PerScene<DownLoadTexture> {
public:
    // If a picture can't be downloaded, a default picture takes its place until the next login.
    void Add(const std::string& url, UISprite& tex, bool fileSave);

    // Returns the picture that the device has stored for a URL. If the file is too old or not a picture, deletes it and
    // returns null.
    static std::shared_ptr<const Picture> LoadTexture(const std::string& url);

    static bool RemoveImageWhereTerm(const std::filesystem::path& file, std::chrono::seconds removeTerm);
    static void RemoveDirectoryWhereTerm(const std::filesystem::path& folder, std::chrono::seconds removeTerm);
    // Deletes stored pictures that are too old, such as those of past events.
    static void RemoveOld();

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
    Routines::Id _download = 0;  // the download that is running
    float _coolDown = 0;         // seconds until the next download may start
};
