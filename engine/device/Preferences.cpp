#include "engine/device/Preferences.h"

#include <fmt/format.h>

#include <map>

#include <bit>
#include <boost/json.hpp>
#include <charconv>
#include <condition_variable>
#include <mutex>
#include <thread>

#include "base/FindValue.h"
#include "base/Log.h"
#include "engine/files/Files.h"

namespace fs = std::filesystem;
namespace json = boost::json;

namespace {

using Value = std::variant<std::string, int32_t, float>;
using Values = std::map<std::string, Value, std::less<>>;

// A float is stored as {"float": "0.1"}: its shortest text reads back as the same bits, and infinity can be stored too.
constexpr std::string_view floatMark = "float";

json::value ToJson(const Value& value) {
    if (auto text = std::get_if<std::string>(&value)) return json::string(*text);
    if (auto number = std::get_if<int32_t>(&value)) return *number;
    char digits[32];
    auto end = std::to_chars(std::begin(digits), std::end(digits), std::get<float>(value)).ptr;
    return json::object{{floatMark, json::string(digits, end)}};
}

Value FromJson(const json::value& value) {
    if (auto text = value.if_string()) return std::string(*text);
    if (value.is_int64()) return json::value_to<int32_t>(value);
    auto& digits = value.as_object().at(floatMark).as_string();
    float number;
    auto [end, error] = std::from_chars(digits.begin(), digits.end(), number);
    if (error != std::errc() || end != digits.end()) throw std::runtime_error("a float is malformed");
    return number;
}

std::string Write(const Values& values) {
    json::object object;
    for (auto& [key, value] : values) object.emplace(key, ToJson(value));
    return json::serialize(object);
}

Values Read(const std::string& text) {
    json::parse_options options;
    options.allow_invalid_utf8 = true;
    auto file = json::parse(text, {}, options);
    Values values;
    for (auto& [key, value] : file.as_object()) values.emplace(key, FromJson(value));
    return values;
}

struct Change {
    std::string key;
    std::optional<Value> value;  // empty if the key was deleted
};

// Holds the saved state and writes it to disk on its own thread. It receives only the changes, so that a save costs the
// frame almost nothing, however many keys there are.
class Writer {
public:
    Writer(fs::path file, Values saved)
        : _file(std::move(file)), _saved(std::move(saved)), _thread([this] { Run(); }) {}
    ~Writer() {
        {
            std::lock_guard lock(_mutex);
            _isStopping = true;
        }
        _wake.notify_all();
        _thread.join();
    }

    void Send(std::vector<Change> changes) {
        {
            std::lock_guard lock(_mutex);
            std::move(changes.begin(), changes.end(), std::back_inserter(_changes));
        }
        _wake.notify_all();
    }

    bool Flush() {
        std::unique_lock lock(_mutex);
        _wake.wait(lock, [this] { return _changes.empty() && !_isWriting; });
        return _isWritten;
    }

private:
    void Run() {
        std::unique_lock lock(_mutex);
        while (true) {
            _wake.wait(lock, [this] { return !_changes.empty() || _isStopping; });
            if (_changes.empty()) return;
            auto changes = std::exchange(_changes, {});
            _isWriting = true;
            lock.unlock();
            Apply(std::move(changes));
            bool isWritten = Files::Save(_file, Write(_saved));
            lock.lock();
            _isWriting = false;
            _isWritten = isWritten;
            _wake.notify_all();
        }
    }

    void Apply(std::vector<Change> changes) {
        for (auto& [key, value] : changes) {
            if (value)
                _saved.insert_or_assign(std::move(key), std::move(*value));
            else
                _saved.erase(key);
        }
    }

    fs::path _file;
    Values _saved;  // used only by `_thread`
    std::mutex _mutex;
    std::condition_variable _wake;
    std::vector<Change> _changes;
    bool _isWriting = false;
    bool _isWritten = true;
    bool _isStopping = false;
    std::thread _thread;  // declared last, because it uses all other members
};

Values values;
std::vector<Change> unsaved;
std::unique_ptr<Writer> writer;
int groups = 0;
bool isSaveDue = false;

// Compares floats by their bits: 0 and -0 differ, and NaN equals itself.
bool IsSame(const Value& a, const Value& b) {
    auto x = std::get_if<float>(&a), y = std::get_if<float>(&b);
    return x && y ? std::bit_cast<uint32_t>(*x) == std::bit_cast<uint32_t>(*y) : a == b;
}

void Set(std::string_view key, Value value) {
    auto found = values.find(key);
    if (found != values.end() && IsSame(found->second, value)) return;
    unsaved.push_back({std::string(key), value});
    values.insert_or_assign(std::string(key), std::move(value));
}

template <typename T>
const T* Find(std::string_view key) {
    return std::get_if<T>(Util::FindValue(values, key));
}

}  // namespace

Preferences::Group::Group() {
    ++groups;
}

Preferences::Group::~Group() {
    if (--groups == 0 && std::exchange(isSaveDue, false)) Save();
}

void Preferences::Start(const fs::path& file) {
    Stop();
    Files::RemoveUnfinished(file.parent_path());
    if (const auto text = Files::LoadIfAny(file)) try {
            values = Read(*text);
        } catch (const std::exception& error) {
            std::error_code ignored;
            auto aside = file.string() + ".damaged";
            fs::rename(file, aside, ignored);
            Log::Error(fmt::format("The preferences were damaged, so they were moved to {} and start empty: {}", aside,
                                   error.what()));
        }
    writer = std::make_unique<Writer>(file, values);
}

void Preferences::Stop() {
    writer.reset();
    values.clear();
    unsaved.clear();
    isSaveDue = false;
}

bool Preferences::Has(std::string_view key) {
    return values.contains(key);
}

std::string Preferences::GetText(std::string_view key, std::string_view defaultValue) {
    auto text = Find<std::string>(key);
    return text ? *text : std::string(defaultValue);
}

int32_t Preferences::GetInt(std::string_view key, int32_t defaultValue) {
    auto number = Find<int32_t>(key);
    return number ? *number : defaultValue;
}

float Preferences::GetFloat(std::string_view key, float defaultValue) {
    auto number = Find<float>(key);
    return number ? *number : defaultValue;
}

void Preferences::SetText(std::string_view key, std::string_view value) {
    Set(key, std::string(value));
}

void Preferences::SetInt(std::string_view key, int32_t value) {
    Set(key, value);
}

void Preferences::SetFloat(std::string_view key, float value) {
    Set(key, value);
}

void Preferences::DeleteKey(std::string_view key) {
    auto found = values.find(key);
    if (found == values.end()) return;
    unsaved.push_back({found->first, std::nullopt});
    values.erase(found);
}

void Preferences::DeleteAll(std::string_view prefix) {
    auto value = values.lower_bound(prefix);
    while (value != values.end() && value->first.starts_with(prefix)) DeleteKey((value++)->first);
}

void Preferences::Save() {
    isSaveDue = groups > 0;
    if (isSaveDue || unsaved.empty()) return;
    if (writer) writer->Send(std::move(unsaved));
    unsaved.clear();
}

bool Preferences::Flush() {
    return !writer || writer->Flush();
}
