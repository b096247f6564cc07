#include <pugixml.hpp>
#include <string>

#include <fmt/format.h>

#include "Bench.h"
#include "tables/TableBase.h"

namespace {

// As wide as a table of stages: numbers, lists, texts and fractions.
struct WideRow {
    int _id = 0, _numbers[8] = {};
    std::string _name, _image;
    std::vector<int> _list;
    float _fractions[4] = {};
    int64_t _count = 0;

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        constexpr const char* Numbers[] = {"n0", "n1", "n2", "n3", "n4", "n5", "n6", "n7"};
        constexpr const char* Fractions[] = {"f0", "f1", "f2", "f3"};
        f("id", self._id);
        f("name", self._name);
        f("image", self._image);
        for (int i = 0; i < 8; ++i) f(Numbers[i], self._numbers[i]);
        f("list", self._list);
        for (int i = 0; i < 4; ++i) f(Fractions[i], self._fractions[i]);
        f("count", self._count);
    }
};

struct TextRow {
    int _id = 0;
    std::string_view _texts[16];

    template <class Self, class F>
    static void Fields(Self& self, F& f) {
        constexpr const char* Languages[] = {"en", "ko", "fr", "de", "ru", "es", "es_mx", "pt_br",
                                             "it", "id", "vi", "th", "hi", "zh", "zh_tw", "ja"};
        f("id", self._id);
        for (int i = 0; i < 16; ++i) f(Languages[i], self._texts[i]);
    }
};

std::string Stages(int count) {
    std::string xml = "<Root>\n";
    for (int id = 1; id <= count; ++id)
        xml += fmt::format(
            "  <stage id=\"{}\" name=\"The long way {}\" image=\"Stage/World{}/stage_{}\" n0=\"{}\" n1=\"0\" n2=\"{}\" "
            "n3=\"17\" n4=\"100045\" n5=\"3\" n6=\"1\" n7=\"250\" list=\"1,{},3\" f0=\"0.5\" f1=\"1.25\" f2=\"{}\" "
            "f3=\"12\" count=\"{}\"/>\n",
            id, id, id % 9, id, id * 3, id % 100, id, id * 0.75, id * 1'000'000'000LL);
    return xml + "</Root>\n";
}

std::string Texts(int count) {
    constexpr const char* Line = "The lamps stay lit as long as someone walks the wall.";
    std::string xml = "<Root>\n";
    for (int id = 1; id <= count; ++id) {
        xml += fmt::format("  <text id=\"{}\"", id);
        for (auto* language :
             {"en", "ko", "fr", "de", "ru", "es", "es_mx", "pt_br", "it", "id", "vi", "th", "hi", "zh", "zh_tw", "ja"})
            xml += fmt::format(" {}=\"{}\"", language, std::string_view(Line).substr(0, 12 + id % 40));
        xml += "/>\n";
    }
    return xml + "</Root>\n";
}

// A world of real size: texts in all languages, and the rows that use them.
const Bench::Topic topic("tables", [] {
    const std::string texts = Texts(20'000), stages = Stages(8'000);
    Bench::Compare(
        fmt::format("{:.0f} MB of table rows / bare XML parse", (texts.size() + stages.size()) / 1e6),
        [&] {
            Table<TextRow> textTable;
            textTable.Load(texts);
            Table<WideRow> stageTable;
            stageTable.Load(stages);
            Bench::Keep(stageTable);
        },
        [&] {
            pugi::xml_document textDocument, stageDocument;
            textDocument.load_buffer(texts.data(), texts.size());
            stageDocument.load_buffer(stages.data(), stages.size());
            Bench::Keep(stageDocument);
        });
});

}  // namespace
