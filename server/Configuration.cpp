#include "server/Configuration.h"

#include <pugixml.hpp>
#include <sstream>

#include "base/text/LanguageCodes.h"
#include "server/HttpServer.h"
#include "tables/TableManager.h"
#include "tables/common/DesignLanguage.h"

namespace {

constexpr const char* android = "1";

HttpAnswer File(const Configuration::Values& values, const char* keyColumn, const char* platform = nullptr) {
    pugi::xml_document document;
    auto root = document.append_child("Root");
    for (auto& [key, value] : values) {
        auto row = root.append_child("Config");
        if (platform) row.append_attribute("platform") = platform;
        row.append_attribute(keyColumn) = key.c_str();
        row.append_attribute("Value") = value.c_str();
    }
    std::ostringstream text;
    document.save(text, "  ");
    return {.body = text.str(), .type = "application/xml"};
}

enum Text {
    gameName = 100121,
    notices = 100141,
    nothingNew = 100142,
    newestVersion = 100143,
    terms = 100144,
    theTerms = 100145,
    privacy = 100146,
    thePrivacyPolicy = 100147
};

constexpr std::string_view pageLook = R"(<meta name="viewport" content="width=device-width"><style>
body { max-width: 30em; margin: 15vh auto; padding: 0 1.5em; background: #2a1740; color: #fff1d6; font: 1.2em/1.6 sans-serif }
h1 { color: #ffd773; line-height: 1.2 }
</style>)";

HttpAnswer Page(const HttpRequest& request, Text titleId, Text textId) {
    const auto language = LanguageOfCode(request.language);
    auto in = [&](Text id) {
        return TableManager::Get<DesignCommonLanguage>().GetData(id)->GetLanguageValue(language);
    };
    return {.body = fmt::format("<!doctype html><html lang=\"{0}\"><meta charset=\"utf-8\">{1}"
                                "<title>{2}</title><h1>{2}</h1><p>{3}</p>",
                                LanguageCode(language), pageLook, in(titleId), in(textId)),
            .type = "text/html"};
}

Configuration::Values Environment(const std::string& url) {
    return {
        {"CLIENT_LOG_FLAG", "1"},  // else the game falls silent at the login
        {"CLIENT_FORCED_VERSION", "1"},
        {"DOWNLOAD_PAGE_ANDROID", url + "/download"},
        {"DOWNLOAD_PAGE_IOS", url + "/download"},
        {"PATCH_BASE_URL", url + "/patch/"},
        {"PATH_ANDROID", "android/"},
        {"PATH_IOS", "android/"},  // the packs are the same
        {"PATH_MANIFEST_ANDROID", "manifest.zip"},
        {"REMOVE_DOWNLOADTEXTURE_TERM", "604800"},  // a week
        {"SERVICE_POLICY_VERSION", "1"},
        {"SERVERTIME_ENABLE", "1"},
        {"VorlithAnnouncer_Url", url + "/board"},
        {"VorlithAnnouncer_ProjectPublicKey", "emberstage"},
    };
}

Configuration::Values Connection(const std::string& url) {
    return {
        {"HTTPS", url.starts_with("https") ? "1" : "0"},
        {"DEFAULT_IP", url.substr(url.find("//") + 2) + "/"},
        {"DEFAULT_PORT", "0"},  // the address names its own
        {"PING_IP", url + "/ping"},
        {"PING_PORT", "0"},
        // Off: while the connection counts as good, no request asks for the server first, and each is lost when the
        // line has just gone. The rest says: a sample of 3 s has failed; every 30 s while the connection is good, else
        // every 5; good with fewer than 2 failures in the last 5.
        {"PING_CHECKER", "0," + url + "/ping,3,30,5,5,2"},
    };
}

}  // namespace

void Configuration::Serve(HttpServer& server) const {
    server.Route("/configuration/Environment.xml", [this](auto& request) {
        Values values = environment;
        values.merge(Environment(request.server));
        return File(values, "Environment");
    });
    server.Route("/configuration/Connect.xml", [](auto& request) { return File(Connection(request.server), "Name"); });
    // Empty. An entry here would replace that of Connect.xml.
    server.Route("/patch/android/ConnectConfig.xml", [](auto&) { return File({}, "Name"); });
    server.Route("/patch/android/AssetBundleCRC.xml", [this](auto&) { return File(packChecksums, "Key", android); });

    // The pages that it leads to.
    auto board = [](auto& request) {
        if (request.notice == "Terms") return Page(request, terms, theTerms);
        if (request.notice == "Privacy") return Page(request, privacy, thePrivacyPolicy);
        return Page(request, notices, nothingNew);
    };
    server.Route("/board", board);
    server.Route("/board/", board);
    server.Route("/download", [](auto& request) { return Page(request, gameName, newestVersion); });
}
