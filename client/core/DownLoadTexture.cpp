#include "client/core/DownLoadTexture.h"

#include "base/Log.h"
#include "base/codes/TextCode.h"
#include "base/numbers/Numbers.h"
#include "client/core/Config.h"
#include "client/core/DataContainer.h"
#include "client/core/ResManager.h"
#include "engine/animation/Tweens.h"
#include "engine/device/Device.h"
#include "engine/drawing/Picture.h"
#include "engine/files/Files.h"
#include "engine/objects/Background.h"
#include "engine/objects/Time.h"
#include "engine/objects/Waitable.h"
#include "engine/web/Web.h"
#include "engine/widgets/UISprite.h"

namespace fs = std::filesystem;

namespace {

constexpr float spacing = 0.2f, fadeTime = 0.8f;
constexpr int64_t oneWeek = 7 * 24 * 60 * 60;
constexpr size_t maxExtensionLength = 5;
constexpr unsigned maxPictureSide = 4096;

std::chrono::seconds RemoveTerm() {
    auto term = TryParseNumber<int64_t>(Config::GetEnvironmentConfig("REMOVE_DOWNLOADTEXTURE_TERM"));
    return std::chrono::seconds(term.value_or(oneWeek));
}

fs::path Folder() {
    return Device::DataFolder() / "downloadTexture";
}

// Returns where the picture from this URL is stored. The file name is a hash of the URL. The URL comes from outside, so
// its file extension is kept only if it is short and consists of letters and digits.
fs::path FileOf(const std::string& url) {
    auto name = Util::sha256_hash(url);
    auto extension = url.substr(std::min(url.rfind('.'), url.size()));
    bool isPlain = extension.size() > 1 && extension.size() <= 1 + maxExtensionLength &&
                   std::all_of(extension.begin() + 1, extension.end(), [](unsigned char c) { return std::isalnum(c); });
    return Folder() / (isPlain ? name + extension : name);
}

std::shared_ptr<const Picture> Decode(const std::string& bytes, const std::string& url) {
    if (!Picture::IsBitmap(bytes, maxPictureSide)) return nullptr;  // only bitmaps are accepted from the web
    auto picture = std::make_shared<const Picture>(bytes, url);
    return picture->IsStandIn() ? nullptr : picture;
}

std::shared_ptr<const Picture> Load(const fs::path& file, std::chrono::seconds removeTerm, const std::string& url) {
    if (DownLoadTexture::RemoveImageWhereTerm(file, removeTerm)) return nullptr;
    auto bytes = Files::Load(file);
    auto tex = bytes ? Decode(*bytes, url) : nullptr;
    std::error_code error;
    if (bytes && !tex) fs::remove(file, error);
    return tex;
}

// A picture that is loaded or decoded in the background, because a large one takes longer than a frame.
class Making : public Waitable {
public:
    static std::shared_ptr<Making> Begin(std::function<std::shared_ptr<const Picture>()> make) {
        auto making = std::make_shared<Making>();
        Background::Do([making, make]() -> Background::Continuation {
            return [making, picture = make()] { making->picture = picture, making->_isDone = true; };
        });
        return making;
    }
    bool IsDone() const override { return _isDone; }

    std::shared_ptr<const Picture> picture;

private:
    bool _isDone = false;
};

std::shared_ptr<Making> BeginToLoad(const std::string& url) {
    return Making::Begin([url, file = FileOf(url), term = RemoveTerm()] { return Load(file, term, url); });
}

std::shared_ptr<Making> BeginToDecode(const std::string& bytes, const std::string& url) {
    return Making::Begin([=] { return Decode(bytes, url); });
}

std::shared_ptr<const Picture> DefaultImage() {
    return ResManager::GetTexture2D("Common/", "default_friend");
}

}  // namespace

void DownLoadTexture::Add(const std::string& url, UISprite& tex, bool fileSave) {
    if (url.empty()) return;
    _downLoadList.push_back({url, tex, fileSave});
    _coolDown = spacing;
}

void DownLoadTexture::Update() {
    if (Routines::IsRunning(_download)) return;
    _coolDown = std::max(0.0f, _coolDown - Time::Delta());
    if (_coolDown > 0 || _downLoadList.empty()) return;
    auto data = std::move(_downLoadList.front());
    _downLoadList.pop_front();
    _download = Run(Download(std::move(data)));
}

Routine DownLoadTexture::Download(DownLoadData data) {
    if (auto known = ResManager::GetDownloadTexture(data._url)) {
        EndDownLoad(data, known, false);
        co_return;
    }
    std::shared_ptr<const Picture> tex;
    if (data._fileSave) {
        auto loading = BeginToLoad(data._url);
        co_await loading;
        tex = loading->picture;
    }
    if (!tex) {
        auto request = Web::Get(data._url);
        co_await request;
        if (request->IsSuccess()) {
            auto decoding = BeginToDecode(request->Body(), data._url);
            co_await decoding;
            tex = decoding->picture;
        }
        if (!tex) {
            Log::Normal("Download Fail URL - " + data._url);
            tex = DefaultImage();
        }
    }
    DataContainer::Instance().AddData(data._url, tex);
    EndDownLoad(data, tex, true);
}

void DownLoadTexture::EndDownLoad(const DownLoadData& data, std::shared_ptr<const Picture> tex, bool isTween) {
    _coolDown = spacing;
    if (data._texture) {
        data._texture->SetPicture(tex);
        if (isTween) TweenAlpha::Begin(data._texture->Object(), fadeTime, 0, 1);
    }
    // Save the file again at each use, so that its age counts from the last use.
    if (!data._fileSave || !tex || tex == DefaultImage()) return;
    auto file = FileOf(data._url);
    std::error_code error;
    fs::create_directories(file.parent_path(), error);
    Background::Do([file, tex]() mutable -> Background::Continuation {
        Files::Save(file, tex->Png());
        return [tex = std::move(tex)] {};  // the picture has to be destroyed on the thread that draws it
    });
}

std::shared_ptr<const Picture> DownLoadTexture::LoadTexture(const std::string& url) {
    return Load(FileOf(url), RemoveTerm(), url);
}

bool DownLoadTexture::RemoveImageWhereTerm(const fs::path& file, std::chrono::seconds removeTerm) {
    std::error_code error;
    auto written = fs::last_write_time(file, error);
    if (error) return false;
    auto age = std::chrono::duration_cast<std::chrono::seconds>(fs::file_time_type::clock::now() - written);
    return age >= removeTerm && fs::remove(file, error);
}

void DownLoadTexture::RemoveDirectoryWhereTerm(const fs::path& folder, std::chrono::seconds removeTerm) {
    std::error_code error;
    std::vector<fs::path> files;
    for (auto& entry : fs::directory_iterator(folder, error)) files.push_back(entry.path());
    for (auto& file : files) RemoveImageWhereTerm(file, removeTerm);
}

void DownLoadTexture::RemoveOld() {
    RemoveDirectoryWhereTerm(Folder(), RemoveTerm());
}
