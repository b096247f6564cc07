#include "phone/PhoneAnswers.h"

#include <fmt/format.h>

#include <boost/json/parse.hpp>

#include "base/Contains.h"

namespace {

struct Question {
    std::string_view service, name;
    std::vector<std::string_view> answers;
};

const Question questions[] = {
    {"ads", "start", {"fails"}},
    {"ads", "load", {"fails"}},
    {"ads", "show", {"rewarded", "skipped", "fails"}},
    {"appEvents", "start", {"never"}},
    {"attribution", "session", {"fails"}},
    {"store", "services", {"fails"}},
    {"store", "start", {"fails"}},
    {"store", "currency", {"USD", "KRW", "JPY"}},
    {"store", "purchase", {"paid", "paidTwice", "paidUnheard", "cancelled", "declined"}},
    {"store", "confirm", {"lost"}},
    {"signIn", "start", {"fails"}},
    {"signIn", "account", {"Wren", "Robin", "Jay", "cancelled", "fails"}},
    {"signIn", "authentication", {"cancelled", "fails"}},
    {"plugins", "load", {"fails"}},
    {"review", "request", {"fails"}},
    {"review", "launch", {"fails", "silent"}},
    {"update", "info", {"available", "inProgress", "fails"}},
    {"update", "start", {"cancelled", "fails"}},
    {"permissions", "request", {"granted", "denied", "never"}},
};

}  // namespace

void PhoneAnswers::Tell(std::string_view service, std::string_view question, std::string_view answer) {
    const bool isListed = std::ranges::any_of(questions, [&](const Question& listed) {
        return listed.service == service && listed.name == question &&
               (answer.empty() || Util::Contains(listed.answers, answer));
    });
    if (!isListed)
        throw std::invalid_argument(fmt::format("{} has no answer \"{}\" to \"{}\"", service, answer, question));
    Instance()._answers[{std::string(service), std::string(question)}] = answer;
}

void PhoneAnswers::Tell(std::string_view service, std::string_view json) {
    const boost::json::value told = boost::json::parse(json);
    for (auto& entry : told.as_object()) Tell(service, entry.key(), entry.value().as_string());
}

std::string PhoneAnswers::Get(std::string_view service, std::string_view question) {
    return Instance()._answers[{std::string(service), std::string(question)}];
}
