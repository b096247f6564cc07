#include "protocol/wire/MessageHelper.h"

#include <fmt/format.h>

#include "protocol/wire/Crypto.h"

namespace Vorlith {

namespace {

constexpr int compressionLevel = 3;

std::string DataOf(Zstd::Result result, std::string_view action) {
    if (result.data) return std::move(*result.data);
    throw std::runtime_error(fmt::format("Failed to {} a data. errorCode={}, errorDescription={}", action,
                                         Zstd::ErrorName(result.errorCode), result.errorDescription));
}

}  // namespace

std::string MessageHelper::MakeMessage(std::string_view message, bool enableCompression, bool enableEncryption) {
    std::string bytes;
    if (enableCompression) message = bytes = DataOf(Zstd::Compress(message, compressionLevel), "compress");
    if (enableEncryption) message = bytes = Crypto::AES::Encrypt(message);

    std::string frame;
    frame.reserve(HeaderSize + message.size());
    frame += enableCompression ? '\1' : '\0';
    frame += message;
    return frame;
}

MessageHelper::Message MessageHelper::GetMessage(std::string_view messageBytes, bool enableEncrypt, size_t maxSize,
                                                 size_t maxValues) {
    if (messageBytes.size() < HeaderSize) throw std::invalid_argument("The message is empty");
    const bool isCompressed = messageBytes[0] != '\0';
    std::string_view payload = messageBytes.substr(HeaderSize);

    std::string bytes;
    if (enableEncrypt) payload = bytes = Crypto::AES::Decrypt(payload);
    if (isCompressed) payload = bytes = DataOf(Zstd::Decompress(payload, maxSize), "decompress");

    if (payload.size() > maxSize) throw std::length_error("The message is too long");

    Json data(payload, maxValues);
    if (!data.IsObject()) throw std::invalid_argument("The message is not a JSON object");
    return {isCompressed, std::move(data)};
}

MessageHelper::Message MessageHelper::GetMessage(std::istream& stream, bool enableEncrypt) {
    return GetMessage(std::string(std::istreambuf_iterator(stream), {}), enableEncrypt);
}

}  // namespace Vorlith
