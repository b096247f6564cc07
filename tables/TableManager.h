#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "base/TypeName.h"
#include "base/text/SupportLanguage.h"
#include "tables/reading/TableBase.h"

struct TableFile {
    std::string name;  // without ".xml": "shopCategory" fills DesignShopCategory
    std::string xml;
};

// Creates an empty table. Most table classes call MAKE_TABLE in their own .cpp files, because a single file that
// creates all tables would take a minute to compile.
template <class T>
std::unique_ptr<TableBase> MakeTable();
#define MAKE_TABLE(T)                           \
    template <>                                 \
    std::unique_ptr<TableBase> MakeTable<T>() { \
        return std::make_unique<T>();           \
    }

// The design tables: one instance of each class for the whole program. They are loaded in three phases, each from its
// own folder, and ClearData resets them. Tables and rows stay valid until the second reset after they were loaded.
class TableManager {
public:
    // Sets the function that returns the files of a folder. Called once at startup.
    static void SetSource(std::function<std::vector<TableFile>(std::string_view folder)> source);
    // Registers a table class, so that a file can fill it. Called at startup by RegisterTables and
    // RegisterServerTables.
    template <class T>
    static void Add() {
        Add({TypeName<T>(), MakeTable<T>, [](TableBase* table) { current<T> = static_cast<T*>(table); }});
    }

    static void ClearData();
    // Reads a folder and returns one file per table: the rows of a file such as language-shop.xml are appended to
    // language.xml. The load functions below throw at the first error, naming the table, the row and the column.
    static std::vector<TableFile> ReadFolder(std::string_view folder);
    static void LoadPreloadData();  // the tables for the first screen
    static void LoadCommonData();   // the tables for the login
    static void LoadData();         // everything else
    static void LoadEnd();          // marks all tables as loaded; LoadData calls it
    static bool IsLoaded();         // whether all tables are loaded

    // Get throws if the table isn't loaded; Find returns nullptr.
    template <class T>
    static T& Get() {
        if (!current<T>) ThrowMissing(TypeName<T>());
        return *current<T>;
    }
    template <class T>
    static T* Find() {
        return current<T>;
    }

    // Return the text with this id, or an empty string if there is none. CommonString uses the texts that are available
    // before all tables are loaded.
    static std::string_view String(int id);
    static std::string_view CommonString(int id);
    static std::string_view GetKorean(int id);  // regardless of the player's language
    static std::string_view GetCommonKorean(int id);

    // Sets the functions that return the player's current language and the one first used on this device. By default,
    // both are English.
    static void SetLanguages(SupportLanguage::Language (*language)(), SupportLanguage::Language (*languageOrg)());
    static SupportLanguage::Language GetLanguage();
    static SupportLanguage::Language GetLanguageOrg();

    // Return a setting of the game. The default is used if the value is blank or, for an int, isn't a number.
    static std::string_view GameConfig(std::string_view id);
    static std::string_view GameConfig(std::string_view key, std::string_view defaultValue);
    static int GameConfig(std::string_view key, int defaultValue);

    // Describe in words what a goal requires and what a modifier does. Several modifiers are written one per line.
    static std::string GetCriteriaDesc(const CriteriaData& criteriaData);
    static std::string GetContentsFunctionDesc(const ContentsFunctionData& data);
    static std::string GetContentsFunctionDesc(const std::vector<ContentsFunctionData>& data);

    // Returns a warning if any of the characters to be used up has been enchanted, otherwise an empty string.
    template <class Characters>
    static std::string_view MaterialAlertMsg(const Characters& list) {
        for (auto& character : list)
            if (character->_enchantLevel >= 1) return String(enchantedIsUsedUp);
        return {};
    }

private:
    static constexpr int enchantedIsUsedUp = 51006;  // text id

    struct Type {
        std::string_view name;
        std::unique_ptr<TableBase> (*make)();
        void (*publish)(TableBase*);
        TableBase* table = nullptr;

        void Publish(TableBase* newTable) { publish(table = newTable); }  // sets what Get returns; may be nullptr
    };

    template <class T>
    static inline T* current = nullptr;

    static std::vector<Type>& Types();
    static void Add(Type type);
    static void LoadFolder(std::string_view folder);
    static void LoadFile(TableFile file);
    [[noreturn]] static void ThrowMissing(std::string_view name);
};
