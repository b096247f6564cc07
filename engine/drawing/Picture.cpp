#include "engine/drawing/Picture.h"

#include <fmt/format.h>

#include <utility>

#include <SDL_image.h>

#include <pugixml.hpp>
#include <sstream>

#include "base/Log.h"
#include "engine/drawing/Texture.h"
#include "engine/objects/Background.h"

namespace {

constexpr int maxSide = Texture::maxSide - 2 * Texture::margin - 1;  // the SVG library rounds up
constexpr unsigned maxBitmapSide = 8192;
constexpr std::string_view pngBegins = "\x89PNG";
constexpr int maxScans = 100;               // per JPEG file; each scan is a pass over all pixels, even if it's empty
constexpr size_t maxVectorBytes = 4 << 20;  // a parsed file takes up to thirty times as much
constexpr float step = 1.25f;
// Enlarging a picture by up to this factor isn't noticeable in motion. Opening windows overshoot their final size by
// less.
constexpr float stretch = 1.05f;

// In a window, each frame rasterises new pictures with up to `pixelsPerFrame` pixels in total, which takes a few
// milliseconds. Pictures up to `smallSide` don't count, because rasterising them takes hardly longer than reading the
// file. Beyond that budget, pictures show a rough raster until theirs is ready, unless they are very thin.
constexpr int pixelsPerFrame = 50'000, smallSide = 64, roughness = 8, minRoughSide = 32;
constexpr size_t threads = 3;

// A background thread takes this many pixels at a time, or one larger picture, so that small pictures don't wait long.
constexpr int pixelsPerBatch = 100'000;

// The rasters of all pictures take no more bytes than this, unless the last two frames needed more. It's enough to go
// from the map through a battle and back without making any raster twice.
constexpr size_t memory = 96 << 20;

constexpr std::string_view standIn =
    R"(<svg width="64" height="64" data-border="12 12 12 12">
<path d="M10 3 H54 L61 10 V54 L54 61 H10 L3 54 V10 Z" fill="#6d6794" stroke="#b9a6e0" stroke-width="2"/>
<path d="M22 22 L42 42 M42 22 L22 42" fill="none" stroke="#fff1d6" stroke-width="5" stroke-linecap="round"/>
</svg>)";

Picture::Border ReadBorder(const char* text) {
    Picture::Border border;
    std::istringstream numbers(text);
    numbers >> border.left >> border.top >> border.right >> border.bottom;
    return border;
}

// Limits two borders to the picture's size. Wider borders would lead beyond its pixels.
void KeepWithin(float size, float& low, float& high) {
    low = std::clamp(low, 0.0f, size);
    high = std::clamp(high, 0.0f, size - low);
}

unsigned Number(std::string_view bytes, size_t start, size_t length) {
    unsigned number = 0;
    for (unsigned char byte : bytes.substr(std::min(start, bytes.size()), length)) number = number << 8 | byte;
    return number;
}

bool IsControlCode(unsigned char letter) {
    return letter < ' ' || (letter >= 0x7f && letter < 0xa0);
}

// Returns whether a PNG file has its last block and no control codes in the name of its colour profile. Without that
// block, the library would never stop reading. If the profile is wrong, the library prints its name to the terminal.
bool IsSafePng(std::string_view png) {
    for (size_t at = pngBegins.size() + 4; at + 12 <= png.size(); at += 12 + size_t{Number(png, at, 4)}) {
        const auto type = png.substr(at + 4, 4);
        if (type == "IEND") return true;
        if (type != "iCCP") continue;
        const auto name = png.substr(at + 8, png.find('\0', at + 8) - (at + 8));
        if (std::ranges::any_of(name, IsControlCode)) return false;
    }
    return false;
}

// Returns whether an SVG file has a gradient with a single colour, for which the library reads beyond its memory. Finds
// tags in the same way as the library, which also stops at a zero byte, so that both see the same gradients.
bool HasOneColorGradient(std::string_view svg) {
    svg = svg.substr(0, svg.find('\0'));
    constexpr std::string_view blanks = " \t\n\v\f\r", ends = " \t\n\v\f\r>";
    int stops = 0;
    for (auto at = svg.find('<'); at != svg.npos; at = svg.find('<', svg.find('>', at))) {
        at = std::min(svg.find_first_not_of(blanks, at + 1), svg.size());
        const auto name = svg.substr(at, svg.find_first_of(ends, at) - at);
        if (name == "stop") ++stops;
        if ((name == "linearGradient" || name == "radialGradient") && std::exchange(stops, 0) == 1) return true;
    }
    return stops == 1;
}

int CountScans(std::string_view jpeg) {
    int count = 0;
    for (auto at = jpeg.find("\xff\xda"); at != jpeg.npos; at = jpeg.find("\xff\xda", at + 2)) ++count;
    return count;
}

size_t Append(SDL_RWops* stream, const void* data, size_t size, size_t count) {
    static_cast<std::string*>(stream->hidden.unknown.data1)->append(static_cast<const char*>(data), size * count);
    return count;
}

}  // namespace

struct Picture::Cached {
    std::shared_ptr<const Source> source;
    int size;
    unsigned frame;  // the last frame that drew this raster
    Texture texture;
};

struct Picture::Cache {
    using Request = std::pair<std::shared_ptr<Source>, int>;  // the picture, and the size to rasterise it at
    using Batch = std::vector<Request>;                       // what one thread takes at a time

    static Cache& Instance() {
        static Cache cache;
        return cache;
    }

    const Texture& Add(const Picture& owner, int size, Texture texture) {
        bytes += texture.Bytes();
        entries.push_front({owner._source, size, frame, std::move(texture)});
        owner._cached.push_back(entries.begin());
        MakeRoom();
        return entries.front().texture;
    }
    const Texture& Use(std::list<Cached>::iterator entry) {
        entries.splice(entries.begin(), entries, entry);
        entry->frame = frame;
        return entry->texture;
    }
    // Takes over the rasters that a destroyed picture with the same bytes has left behind, for example after a change
    // of scene.
    void Inherit(const Picture& heir) {
        for (auto entry = entries.begin(); entry != entries.end(); ++entry) {
            if (entry->source->owner || entry->source->bytes != heir._source->bytes) continue;
            entry->source = heir._source;
            heir._cached.push_back(entry);
        }
    }
    void MakeRoom() {
        while (bytes > memory && entries.back().frame + 1 < frame) {
            auto oldest = std::prev(entries.end());
            if (auto* owner = oldest->source->owner) std::erase(owner->_cached, oldest);
            Remove(oldest);
        }
    }
    void Remove(std::list<Cached>::iterator entry) {
        bytes -= entry->texture.Bytes();
        entries.erase(entry);
    }

    // Asks for a raster from the background threads. Requests last for one frame: if no thread was free, the next frame
    // asks again.
    void AddRequest(const Picture& owner, int size) {
        const Request request{owner._source, size};
        if (std::ranges::find(requests, request) == requests.end()) requests.push_back(request);
    }
    // Returns whether a raster is no longer needed: its picture is gone, or it has already been made or begun.
    bool IsMoot(const Request& request) const {
        const Picture* owner = request.first->owner;
        return !owner || std::ranges::count(owner->_cached, request.second, &Cached::size) > 0 ||
               std::ranges::any_of(underWay, [&](auto& begun) {
                   const auto batch = begun.lock();
                   return batch && std::ranges::count(*batch, request) > 0;
               });
    }
    void StartRequests() {
        std::erase_if(underWay, [](auto& begun) { return begun.expired(); });
        std::erase_if(requests, [this](auto& request) { return IsMoot(request); });
        for (auto next = requests.begin(); next != requests.end() && underWay.size() < threads;) {
            const auto first = next++;
            int pixels = first->second * first->second;
            while (next != requests.end() && (pixels += next->second * next->second) <= pixelsPerBatch) ++next;
            Begin(std::make_shared<const Batch>(first, next));
        }
        requests.clear();
    }
    void Begin(const std::shared_ptr<const Batch>& batch) {
        underWay.push_back(batch);
        Background::Do([this, batch] {
            std::vector<Texture> made;
            for (auto& [source, size] : *batch) made.push_back(source->Rasterise(size));
            return [this, batch, made] {
                for (size_t i = 0; i < made.size(); ++i)
                    if (auto& [source, size] = (*batch)[i]; source->owner) Add(*source->owner, size, made[i]);
            };
        });
    }

    // Returns the size of a picture's first raster in a window: `wanted` if this frame can afford it, otherwise a rough
    // one.
    int FirstSize(Vec2 shape, int wanted) {
        if (wanted <= smallSide) return wanted;
        const int breadth = int(float(wanted) * std::min(shape.x, shape.y) / std::max(shape.x, shape.y));
        const int pixels = wanted * breadth;
        if (pixels > pixelsLeft && breadth >= 2 * roughness) return std::max(wanted / roughness, minRoughSide);
        pixelsLeft -= pixels;
        return wanted;
    }

    std::vector<Request> requests;
    std::vector<std::weak_ptr<const Batch>> underWay;  // each expires once its rasters have been added
    bool isInBackground = false;
    int pixelsLeft = pixelsPerFrame;

    std::list<Cached> entries;  // the most recently drawn first
    size_t bytes = 0;
    unsigned frame = 1;
};

Picture::Picture(std::string bytes, const std::string& path) {
    _source->bytes = std::move(bytes);
    _source->owner = this;
    Cache::Instance().Inherit(*this);  // creates the cache before any picture is complete, so it outlives all pictures
    if (ReadVector() || ReadBitmap()) return;

    Log::Error(fmt::format("Cannot show the picture {}", path));
    ShowStandIn();
}

Picture::Picture() {
    _source->owner = this;
    Cache::Instance();
    ShowStandIn();
}

Picture::~Picture() {
    _source->owner = nullptr;
    auto& cache = Cache::Instance();
    if (cache.isInBackground) return;  // another picture may inherit the rasters
    for (auto entry : _cached) cache.Remove(entry);
}

void Picture::ShowStandIn() {
    _source->bytes = standIn;
    _isStandIn = true;
    ReadVector();
}

bool Picture::ReadVector() {
    pugi::xml_document file;
    const std::string& bytes = _source->bytes;
    if (bytes.size() > maxVectorBytes || HasOneColorGradient(bytes) || !file.load_buffer(bytes.data(), bytes.size()))
        return false;

    auto root = file.child("svg");
    _size = {root.attribute("width").as_float(), root.attribute("height").as_float()};
    _source->isVector = _size.x > 0 && _size.y > 0;
    if (!_source->isVector) return false;

    _border = ReadBorder(root.attribute("data-border").value());
    KeepWithin(_size.x, _border.left, _border.right);
    KeepWithin(_size.y, _border.top, _border.bottom);
    _pad = ReadBorder(root.attribute("data-pad").value());
    _joint = _size / 2;
    std::istringstream joint(root.attribute("data-joint").value());
    joint >> _joint.x >> _joint.y;
    return true;
}

bool Picture::IsBitmap(std::string_view bytes, unsigned maxPixels) {
    auto isSide = [&](size_t start, size_t length) {
        const unsigned side = Number(bytes, start, length);
        return side > 0 && side <= maxPixels;
    };
    if (bytes.starts_with(pngBegins)) return isSide(16, 4) && isSide(20, 4) && IsSafePng(bytes);
    if (!bytes.starts_with("\xff\xd8") || CountScans(bytes) > maxScans) return false;
    // Walks through the segments, each of which states its length. The segments C0 to CF contain the picture's size,
    // except for C4, C8 and CC. Anything between segments is refused, because a decoder would skip it, and could then
    // see another picture than the one measured here.
    for (size_t at = 2; at < bytes.size(); at += 2 + Number(bytes, at + 2, 2)) {
        while (Number(bytes, at, 2) == 0xFFFF) ++at;  // skips fill bytes before a marker
        const unsigned marker = Number(bytes, at, 2);
        const bool isSegment = marker >= 0xFFC0 && !(marker >= 0xFFD0 && marker <= 0xFFD9);
        if (!isSegment) return false;
        const bool isTable = marker == 0xFFC4 || marker == 0xFFC8 || marker == 0xFFCC;
        if (marker <= 0xFFCF && !isTable) return isSide(at + 5, 2) && isSide(at + 7, 2);
    }
    return false;
}

bool Picture::ReadBitmap() {
    if (!IsBitmap(_source->bytes, maxBitmapSide)) return false;
    auto surface = _source->Load(0);
    if (!surface) return false;
    _size = {float(surface->w), float(surface->h)};
    _joint = _size / 2;
    return true;
}

Rect Picture::Spread(const Rect& face) const {
    // A picture without borders is scaled as a whole, including the parts outside its face.
    Vec2 scale{1, 1}, size = FaceSize();
    if (!HasSlices() && size.x > 0 && size.y > 0) scale = {face.Size().x / size.x, face.Size().y / size.y};
    return {face.min - Vec2{_pad.left, _pad.bottom} * scale, face.max + Vec2{_pad.right, _pad.top} * scale};
}

Rect Picture::JointBox() const {
    return {{-_joint.x, _joint.y - _size.y}, {_size.x - _joint.x, _joint.y}};
}

std::string Picture::Png(float scale) const {
    std::string png;
    auto* stream = SDL_AllocRW();
    stream->hidden.unknown.data1 = &png;
    stream->write = Append;
    stream->seek = [](SDL_RWops*, Sint64, int) { return Sint64(-1); };
    stream->size = [](SDL_RWops*) { return Sint64(-1); };
    stream->close = [](SDL_RWops* closed) { return SDL_FreeRW(closed), 0; };
    IMG_SavePNG_RW(_source->Load(int(std::max(_size.x, _size.y) * scale)).get(), stream, true);
    return png;
}

const Texture& Picture::Raster(float scale, float plain) const {
    float longest = std::max(_size.x, _size.y);
    auto size = [&](float by) { return std::clamp(int(std::lround(longest * by)), 1, maxSide); };
    int wanted = size(scale);
    const bool isMoving = wanted != size(plain) && !HasSettled(wanted);
    auto& cache = Cache::Instance();
    if (!_source->isVector)
        wanted = size(std::exp2(std::min(0.0f, std::ceil(std::log2(scale)))));
    else if (isMoving) {
        const float least = cache.isInBackground ? scale / stretch : scale;
        wanted = size(plain * std::pow(step, std::ceil(std::log(least / plain) / std::log(step))));
    }
    // A picture that grows from nothing starts with a raster of this size, which is stretched until the next one is
    // ready.
    if (isMoving) wanted = std::max(wanted, std::min(size(plain), smallSide));

    const int affordable = Texture::IsMemoryScarce() ? std::min(wanted, smallSide) : wanted;
    for (int known : {wanted, affordable})
        if (auto found = std::ranges::find(_cached, known, &Cached::size); found != _cached.end())
            return cache.Use(*found);
    wanted = affordable;
    if (!cache.isInBackground || _cached.empty()) {
        const int first = cache.isInBackground && _source->isVector ? cache.FirstSize(_size, wanted) : wanted;
        if (first != wanted) cache.AddRequest(*this, wanted);
        return cache.Add(*this, first, _source->Rasterise(first));
    }

    cache.AddRequest(*this, wanted);
    auto distance = [&](auto entry) { return std::abs(std::log(float(entry->size) / float(wanted))); };
    return cache.Use(std::ranges::min(_cached, {}, distance));
}

// Notes that this frame needs the picture at `size`. Returns whether the last frame did so too, which means that the
// size has stopped changing.
bool Picture::HasSettled(int size) const {
    unsigned frame = Cache::Instance().frame;
    std::erase_if(_asked, [&](const Asked& asked) { return asked.last + 1 < frame; });
    auto asked = std::find_if(_asked.begin(), _asked.end(), [&](const Asked& asked) { return asked.size == size; });
    if (asked == _asked.end()) {
        _asked.push_back({size, frame, frame});
        return false;
    }
    asked->last = frame;
    return asked->first < frame;
}

Picture::Surface Picture::Source::Load(int size) const {
    auto* stream = SDL_RWFromConstMem(bytes.data(), int(bytes.size()));
    // For an SVG, `size` limits both sides, whatever the file says. Call the loader of the known format: one that
    // detects the format itself might find a different picture in the file than the one that was measured.
    Surface surface(isVector                       ? IMG_LoadSizedSVG_RW(stream, size, size)
                    : bytes.starts_with(pngBegins) ? IMG_LoadPNG_RW(stream)
                                                   : IMG_LoadJPG_RW(stream),
                    SDL_FreeSurface);
    SDL_RWclose(stream);
    return surface;
}

Texture Picture::Source::Rasterise(int size) const {
    auto surface = Load(size);
    if (!surface) throw std::runtime_error(SDL_GetError());

    Texture texture(*surface);
    const float longest = std::min(size * std::sqrt(2.0f), float(maxSide));
    while (!isVector && std::max(texture.Width(), texture.Height()) > longest) texture = texture.Halved();
    return texture;
}

void Picture::RasteriseInBackground(bool isInBackground) {
    Cache::Instance().isInBackground = isInBackground;
}

bool Picture::IsRasterising() {
    auto& cache = Cache::Instance();
    return !cache.requests.empty() || std::ranges::any_of(cache.underWay, [](auto& begun) { return !begun.expired(); });
}

void Picture::NextFrame() {
    auto& cache = Cache::Instance();
    cache.StartRequests();
    cache.pixelsLeft = pixelsPerFrame;
    ++cache.frame;
}
