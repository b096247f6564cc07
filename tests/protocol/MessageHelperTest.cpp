#include <gtest/gtest.h>
#include "protocol/wire/MessageHelper.h"

#include <zstd.h>

#include <random>

#include "base/Fields.h"
#include "protocol/wire/Crypto.h"
#include "protocol/wire/Zstd.h"

using Vorlith::MessageHelper, Vorlith::Zstd;

namespace {

struct Line {
    int _id = 0;
    std::string _text;
    std::vector<Line> _lines;

    FIELDS(_id, _text, _lines)
};

std::string ErrorOf(const std::function<void()>& call) {
    try {
        call();
    } catch (const std::exception& error) {
        return error.what();
    }
    return "none";
}

class MessageHelperTest : public testing::Test {
protected:
    MessageHelperTest() {
        Crypto::SetKeys({.aes = "0123456789abcdef0123456789abcdef", .scrambler = "key"});
        for (int i = 0; i < 40; ++i) _line._lines.push_back({i, "line " + std::to_string(i * i), {}});
        _text = Json::Write(_line);
    }

    Line _line;
    std::string _text;
};

}  // namespace

TEST_F(MessageHelperTest, FramesRoundTripInEveryForm) {
    using namespace std::string_literals;
    EXPECT_EQ(MessageHelper::MakeMessage("{}", false, false), "\0{}"s);
    for (const bool isCompressed : {false, true}) {
        for (const bool isEncrypted : {false, true}) {
            const std::string frame = MessageHelper::MakeMessage(_text, isCompressed, isEncrypted);
            EXPECT_EQ(frame[0], isCompressed);
            EXPECT_EQ(frame.find("line 4") != frame.npos, !isCompressed && !isEncrypted);
            const auto message = MessageHelper::GetMessage(frame, isEncrypted);
            EXPECT_EQ(message.enableCompression, isCompressed);
            EXPECT_EQ(Json::Write(message.data.As<Line>()), _text);
        }
    }
    std::string frame = MessageHelper::MakeMessage(_text, true, true);
    frame[0] = 2;
    std::istringstream stream(frame);
    EXPECT_TRUE(MessageHelper::GetMessage(stream, true).enableCompression) << "any byte but 0 means compressed";
}

TEST_F(MessageHelperTest, RejectsInvalidMessages) {
    const std::string frame = MessageHelper::MakeMessage(_text, true, true);
    EXPECT_EQ(ErrorOf([] { MessageHelper::GetMessage("", true); }), "The message is empty");
    EXPECT_EQ(ErrorOf([] { MessageHelper::GetMessage(MessageHelper::MakeMessage("[]", true, true), true); }),
              "The message is not a JSON object");
    EXPECT_TRUE(ErrorOf([&] {
                    MessageHelper::GetMessage(frame, false);
                }).starts_with("Failed to decompress a data. errorCode=ZSTD_error_GENERIC, errorDescription="));
    for (size_t length = 0; length < frame.size(); ++length) {
        EXPECT_ANY_THROW(MessageHelper::GetMessage(frame.substr(0, length), true)) << length;
    }
    Crypto::SetKeys({.aes = std::string(32, 'x'), .scrambler = {}});
    EXPECT_ANY_THROW(MessageHelper::GetMessage(frame, true));
}

TEST_F(MessageHelperTest, SurvivesDamage) {
    std::mt19937 random(1);
    int refused = 0;
    for (int i = 0; i < 10'000; ++i) {
        const bool isCompressed = i & 1, isEncrypted = i & 2;
        std::string frame = MessageHelper::MakeMessage(_text, isCompressed, isEncrypted);
        for (size_t flips = 1 + random() % 3; flips > 0; --flips) frame[random() % frame.size()] ^= 1 << random() % 8;
        if (i % 5 == 0) frame.resize(random() % (2 * frame.size()));
        try {
            MessageHelper::GetMessage(frame, isEncrypted).data.As<Line>();
        } catch (const std::exception&) {
            ++refused;
        }
    }
    // Frames have no checksum for their texts, so a few damaged ones can still be read.
    EXPECT_GT(refused, 7'000);
}

TEST(Zstd, RefusesForgedAndMissingSizes) {
    const std::string text(1000, 'a');
    const std::string honest = *Zstd::Compress(text, 3).data;
    EXPECT_EQ(Zstd::Decompress(honest).data, text);

    // The magic number, a descriptor that announces a content size of eight bytes, and that size.
    const auto forged = [](uint64_t size) {
        return std::string("\x28\xB5\x2F\xFD\xE0", 5) + std::string(reinterpret_cast<const char*>(&size), 8);
    };
    EXPECT_EQ(Zstd::Decompress(forged(1ull << 40)).errorDescription, "The frame is too large.");
    EXPECT_EQ(Zstd::Decompress(forged(Zstd::maxContentSize)).errorCode, ZSTD_error_srcSize_wrong);
    EXPECT_EQ(Zstd::Decompress(*Zstd::Compress("", 3).data).errorDescription, "The frame is valid but empty.");

    std::string unsized(ZSTD_compressBound(text.size()), '\0');
    std::unique_ptr<ZSTD_CCtx, decltype(&ZSTD_freeCCtx)> context(ZSTD_createCCtx(), ZSTD_freeCCtx);
    ZSTD_CCtx_setParameter(context.get(), ZSTD_c_contentSizeFlag, 0);
    unsized.resize(ZSTD_compress2(context.get(), unsized.data(), unsized.size(), text.data(), text.size()));
    const auto result = Zstd::Decompress(unsized);
    EXPECT_EQ(result.errorCode, ZSTD_error_GENERIC);
    EXPECT_EQ(result.errorDescription, "Unknown error: The content size unknown or error");
    EXPECT_FALSE(result.data);
}
