#pragma once

#include <functional>
#include <list>
#include <stdexcept>
#include <string>
#include <string_view>
#include <unordered_set>
#include <utility>

// A hash map that iterates in insertion order. References and iterators stay valid until their own entry is erased.
// Keys of type std::string can be looked up by std::string_view.
template <class Key, class Value>
class OrderedMap {
public:
    using key_type = Key;
    using mapped_type = Value;
    using value_type = std::pair<const Key, Value>;
    using iterator = typename std::list<value_type>::iterator;
    using const_iterator = typename std::list<value_type>::const_iterator;
    using Lookup = std::conditional_t<std::is_same_v<Key, std::string>, std::string_view, const Key&>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<value_type> entries) {
        for (auto& [key, value] : entries) try_emplace(key, value);
    }
    OrderedMap(const OrderedMap& other) {
        for (auto& [key, value] : other) try_emplace(key, value);
    }
    OrderedMap(OrderedMap&& other) noexcept { swap(other); }
    OrderedMap& operator=(OrderedMap other) noexcept {
        swap(other);
        return *this;
    }

    iterator begin() { return _entries.begin(); }
    iterator end() { return _entries.end(); }
    const_iterator begin() const { return _entries.begin(); }
    const_iterator end() const { return _entries.end(); }
    size_t size() const { return _entries.size(); }
    bool empty() const { return _entries.empty(); }

    iterator find(Lookup key) {
        auto found = _index.find(Wanted{key});
        return found != _index.end() ? *found : end();
    }
    const_iterator find(Lookup key) const { return const_cast<OrderedMap*>(this)->find(key); }
    bool contains(Lookup key) const { return find(key) != end(); }

    Value& at(Lookup key) {
        auto found = find(key);
        if (found == end()) throw std::out_of_range("no such key");
        return found->second;
    }
    const Value& at(Lookup key) const { return const_cast<OrderedMap*>(this)->at(key); }

    Value& operator[](Lookup key) { return try_emplace(Key(key)).first->second; }

    // Leaves an existing entry unchanged.
    template <class... Args>
    std::pair<iterator, bool> try_emplace(Key key, Args&&... args) {
        if (auto found = find(key); found != end()) return {found, false};
        _entries.emplace_back(std::piecewise_construct, std::forward_as_tuple(std::move(key)),
                              std::forward_as_tuple(std::forward<Args>(args)...));
        auto added = std::prev(_entries.end());
        _index.insert(added);
        return {added, true};
    }

    iterator erase(iterator entry) {
        _index.erase(entry);
        return _entries.erase(entry);
    }
    size_t erase(Lookup key) {
        auto found = find(key);
        if (found == end()) return 0;
        erase(found);
        return 1;
    }
    void clear() {
        _index.clear();
        _entries.clear();
    }
    void swap(OrderedMap& other) noexcept {
        _entries.swap(other._entries);
        _index.swap(other._index);
    }

    bool operator==(const OrderedMap& other) const { return _entries == other._entries; }

private:
    // The index stores iterators, hashed and compared by their keys, so that each key is stored only once.
    struct Wanted {
        Lookup key;
    };
    static Lookup KeyOf(iterator entry) { return entry->first; }
    static Lookup KeyOf(const Wanted& wanted) { return wanted.key; }
    struct Hash {
        using is_transparent = void;
        size_t operator()(const auto& entry) const { return std::hash<std::remove_cvref_t<Lookup>>()(KeyOf(entry)); }
    };
    struct Equal {
        using is_transparent = void;
        bool operator()(const auto& a, const auto& b) const { return KeyOf(a) == KeyOf(b); }
    };

    std::list<value_type> _entries;
    std::unordered_set<iterator, Hash, Equal> _index;
};
