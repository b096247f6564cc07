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
    termsTitle = 100144,
    termsText = 100145,
    privacyTitle = 100146,
    privacyText = 100147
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
        {"CLIENT_LOG_FLAG", "1"},  // otherwise the game stops logging at the login
        {"CLIENT_FORCED_VERSION", "1"},
        {"DOWNLOAD_PAGE_ANDROID", url + "/download"},
        {"DOWNLOAD_PAGE_IOS", url + "/download"},
        {"PATCH_BASE_URL", url + "/patch/"},
        {"PATH_ANDROID", "android/"},
        {"PATH_IOS", "android/"},  // both platforms use the same packs
        {"PATH_MANIFEST_ANDROID", "manifest.zip"},
        {"REMOVE_DOWNLOADTEXTURE_TERM", "604800"},  // in seconds: a week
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
        {"DEFAULT_PORT", "0"},  // DEFAULT_IP already includes the port
        {"PING_IP", url + "/ping"},
        {"PING_PORT", "0"},
        // The first value switches the ping checker off. If it were on, requests wouldn't check for the server first
        // while the connection counts as good, and would get lost if it has just broken. The other values mean: a ping
        // fails after 3 s; there is one every 30 s while the connection is good, otherwise every 5 s; and the
        // connection is good if fewer than 2 of the last 5 pings failed.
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
    // Empty, because an entry here would replace the one in Connect.xml.
    server.Route("/patch/android/ConnectConfig.xml", [](auto&) { return File({}, "Name"); });
    server.Route("/patch/android/AssetBundleCRC.xml", [this](auto&) { return File(packChecksums, "Key", android); });

    // The web pages that the configuration links to.
    auto board = [](auto& request) {
        if (request.notice == "Terms") return Page(request, termsTitle, termsText);
        if (request.notice == "Privacy") return Page(request, privacyTitle, privacyText);
        return Page(request, notices, nothingNew);
    };
    server.Route("/board", board);
    server.Route("/board/", board);
    server.Route("/download", [](auto& request) { return Page(request, gameName, newestVersion); });
}
