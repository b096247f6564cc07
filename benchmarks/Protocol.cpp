#include <openssl/evp.h>
#include <zstd.h>

#include <boost/json.hpp>
#include <memory>
#include <string>
#include <vector>

#include "Bench.h"
#include "base/Fields.h"
#include "protocol/wire/Crypto.h"
#include "protocol/wire/Json.h"
#include "protocol/wire/MessageHelper.h"

namespace {

const std::string Key(32, 'k');

struct Item {
    int64_t _idx = 0;
    int _designId = 0;
    int64_t _prevCount = 0;
    int64_t _count = 0;
    int _enchantLevel = 0;
    int _grade = 0;
    bool _isNew = false;
    bool _isLock = false;
    std::string _name;
    DateTime _time;

    FIELDS(_idx, _designId, _prevCount, _count, _enchantLevel, _grade, _isNew, _isLock, _name, _time)
};

struct Answer {
    int _result = 1;
    std::vector<Item> _items;

    FIELDS(_result, _items)
};

// Returns 0.7 MB of JSON.
std::string AnswerText() {
    Answer answer;
    for (int i = 0; i < 4300; ++i) {
        answer._items.push_back({._idx = 7'000'000'000 + i * 977,
                                 ._designId = 10'000 + i,
                                 ._prevCount = i,
                                 ._count = i * 31,
                                 ._enchantLevel = i % 20,
                                 ._grade = i % 7,
                                 ._isNew = i % 3 == 0,
                                 ._isLock = false,
                                 ._name = "Item number " + std::to_string(i),
                                 ._time = DateTime(2024, 1, 1).AddMinutes(i)});
    }
    return Json::Write(answer);
}

// Only the libraries' own calls, with buffers allocated in advance: the lower limit for any implementation.
class BareFrame {
public:
    explicit BareFrame(std::string_view text) : _compressed(ZSTD_compressBound(text.size())), _text(text.size()) {
        _encrypted.resize(_compressed.size() + 16);
    }

    void Make(std::string_view text) {
        const size_t size = ZSTD_compress(_compressed.data(), _compressed.size(), text.data(), text.size(), 3);
        _size = Transform(_compressed.data(), size, _encrypted.data(), true);
    }

    std::string_view Open() {
        const size_t size = Transform(_encrypted.data(), _size, _compressed.data(), false);
        return {_text.data(), ZSTD_decompress(_text.data(), _text.size(), _compressed.data(), size)};
    }

private:
    static size_t Transform(const char* in, size_t inSize, char* out, bool isEncrypt) {
        std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> cipher(EVP_CIPHER_CTX_new(),
                                                                               EVP_CIPHER_CTX_free);
        auto* bytes = reinterpret_cast<unsigned char*>(out);
        int size = 0, lastSize = 0;
        EVP_CipherInit_ex(cipher.get(), EVP_aes_256_ecb(), nullptr, reinterpret_cast<const unsigned char*>(Key.data()),
                          nullptr, isEncrypt);
        EVP_CipherUpdate(cipher.get(), bytes, &size, reinterpret_cast<const unsigned char*>(in),
                         static_cast<int>(inSize));
        EVP_CipherFinal_ex(cipher.get(), bytes + size, &lastSize);
        return size + lastSize;
    }

    std::vector<char> _compressed, _encrypted, _text;
    size_t _size = 0;
};

const Bench::Topic topic("protocol", [] {
    const std::string text = AnswerText();
    Bench::Compare(
        "records from 0.7 MB of JSON / bare parse", [&] { Bench::Keep(Json::Read<Answer>(text)); },
        [&] { Bench::Keep(boost::json::parse(text)); });

    Crypto::SetKeys({.aes = Key, .scrambler = {}});
    const std::string frame = Vorlith::MessageHelper::MakeMessage(text, true, true);
    BareFrame bare(text);
    Bench::Compare(
        "frame of 0.7 MB made / bare zstd and AES",
        [&] { Bench::Keep(Vorlith::MessageHelper::MakeMessage(text, true, true)); }, [&] { bare.Make(text); });
    Bench::Compare(
        "frame of 0.7 MB opened / bare AES and zstd, parsed",
        [&] { Bench::Keep(Vorlith::MessageHelper::GetMessage(frame, true)); }, [&] { Bench::Keep(Json(bare.Open())); });
});

}  // namespace
