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

// Makes an empty table. Each class names itself in its own .cpp, MAKE_TABLE(DesignStage): one file that made all of
// them would take a minute to compile.
template <class T>
std::unique_ptr<TableBase> MakeTable();
#define MAKE_TABLE(T)                           \
    template <>                                 \
    std::unique_ptr<TableBase> MakeTable<T>() { \
        return std::make_unique<T>();           \
    }

// The design tables: one of each class, for the whole program. They come in three phases, each with all the files of
// its folder; a reset starts anew. Tables and rows stay good until the reset after the next one.
class TableManager {
public:
    // Where the files of a folder come from, set once at the start.
    static void SetSource(std::function<std::vector<TableFile>(std::string_view folder)> source);
    // The classes that files can fill. Each room of tables lists its own in one function, called at the start.
    template <class T>
    static void Add() {
        Add({TypeName<T>(), MakeTable<T>, [](TableBase* table) { current<T> = static_cast<T*>(table); }});
    }

    static void ClearData();
    // One file a table: those named like language-shop.xml add their rows to language.xml. Each phase loads such a
    // folder; an error names the file, the row and the column, and ends the phase.
    static std::vector<TableFile> ReadFolder(std::string_view folder);
    static void LoadPreloadData();  // what the first screen needs
    static void LoadCommonData();   // what the login needs
    static void LoadData();         // everything else
    static void LoadEnd();          // says that it is all there, which LoadData does by itself
    static bool IsLoaded();         // all three

    // Get is for who must have the table: a missing one throws. Find answers none.
    template <class T>
    static T& Get() {
        if (!current<T>) ThrowMissing(TypeName<T>());
        return *current<T>;
    }
    template <class T>
    static T* Find() {
        return current<T>;
    }

    // Texts by id: those of the game, and those that are there from the start. Empty when there is none.
    static std::string_view String(int id);
    static std::string_view CommonString(int id);
    static std::string_view GetKorean(int id);  // whatever the player's language
    static std::string_view GetCommonKorean(int id);

    // Who knows the player's language, and the one that the device had first. Both are English until then.
    static void SetLanguages(SupportLanguage::Language (*language)(), SupportLanguage::Language (*languageOrg)());
    static SupportLanguage::Language GetLanguage();
    static SupportLanguage::Language GetLanguageOrg();

    // Settings of the game. The default stands in for a blank value and for one that is no number.
    static std::string_view GameConfig(std::string_view id);
    static std::string_view GameConfig(std::string_view key, std::string_view defaultValue);
    static int GameConfig(std::string_view key, int defaultValue);

    // What a goal asks for, and what a modifier does, in words. Several modifiers make one line each.
    static std::string GetCriteriaDesc(const CriteriaData& criteriaData);
    static std::string GetContentsFunctionDesc(const ContentsFunctionData& data);
    static std::string GetContentsFunctionDesc(const std::vector<ContentsFunctionData>& data);

    // Warns before characters are used up of which one has been enchanted; else empty.
    template <class Characters>
    static std::string_view MaterialAlertMsg(const Characters& list) {
        for (auto& character : list)
            if (character->_enchantLevel >= 1) return String(enchantedIsUsedUp);
        return {};
    }

private:
    static constexpr int enchantedIsUsedUp = 51006;  // a text

    struct Type {
        std::string_view name;
        std::unique_ptr<TableBase> (*make)();
        void (*publish)(TableBase*);
        TableBase* table = nullptr;

        void Publish(TableBase* newTable) { publish(table = newTable); }  // what Get gives from now on, or none
    };

    template <class T>
    static inline T* current = nullptr;

    static std::vector<Type>& Types();
    static void Add(Type type);
    static void LoadFolder(std::string_view folder);
    static void LoadFile(TableFile file);
    [[noreturn]] static void ThrowMissing(std::string_view name);
};
