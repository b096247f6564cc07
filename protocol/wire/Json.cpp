#include "protocol/wire/Json.h"

#include <boost/json/monotonic_resource.hpp>
#include <boost/json/parse.hpp>

namespace {

// Keeps all values of a JSON document in a few large blocks of memory, which are freed together with them.
struct Document {
    Document(boost::json::string_view text, boost::system::error_code& error)
        : memory(std::max<size_t>(text.size(), 1024)), root(boost::json::parse(text, error, &memory)) {}

    boost::json::monotonic_resource memory;
    boost::json::value root;
};

}  // namespace

Json::Json(std::string_view text, size_t maxValues) {
    // Every value except the first needs one of these characters before it, so counting them gives an upper limit.
    auto leadsToValue = [](char sign) { return sign == ',' || sign == '[' || sign == '{'; };
    if (text.size() > maxValues && static_cast<size_t>(std::ranges::count_if(text, leadsToValue)) > maxValues)
        throw std::length_error("Too many values in a JSON text");

    boost::system::error_code error;
    auto document = std::make_shared<Document>(text, error);
    if (error) throw std::invalid_argument("Malformed JSON: " + error.message());
    _root = {document, &document->root};
}

bool Json::IsObject() const {
    return _root->is_object();
}
