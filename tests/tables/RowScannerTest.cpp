#include "support/Paths.h"
#include "tables/reading/RowScanner.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <sstream>

#include <pugixml.hpp>

namespace {

// Every row as a line of its attributes.
std::string Scan(std::string xml) {
    RowScanner scanner(xml);
    std::vector<RowScanner::Attribute> row;
    std::string rows;
    while (scanner.Next(row)) {
        for (auto& [name, value] : row) rows.append(name).append("=").append(value).append("|");
        rows += '\n';
    }
    EXPECT_FALSE(scanner.Next(row));
    return rows;
}

const std::string Sample =
    "\xEF\xBB\xBF<?xml version='1.0'?>\n<!-- a > b -->\n<Root version=\"2\">\n"
    "  <a id=\"1\" text='say \"hi\"' />\n<b id = \"2\" text=\"&lt;&amp;&#233;&#x1F525;&gt;\"></b ><c/>\n</Root "
    ">\n<!---->\n";

TEST(RowScannerTest, ReadsWhatAnEditorMayWrite) {
    EXPECT_EQ(Scan(Sample), "id=1|text=say \"hi\"|\nid=2|text=<&é🔥>|\n\n");
    EXPECT_EQ(Scan("<Root/>"), "");
}

TEST(RowScannerTest, RefusesWhatIsBroken) {
    // A file that ends too early, wherever that is; only what follows "</Root >" may be missing.
    const size_t end = Sample.find("</Root >") + 8;
    for (size_t length = 0; length < end; ++length)
        EXPECT_THROW(Scan(Sample.substr(0, length)), std::invalid_argument) << length;

    for (const char* bad : {"<Rows/>", "<Root><!-- note --></Root>", "<Root>text</Root>", "<Root><a><b/></a></Root>",
                            "<Root><a></b></Root>", "<Root><a id=1/></Root>", "<Root><a id/></Root>",
                            "<Root><a t='&nothing;'/></Root>", "<Root><a t='a & b'/></Root>", "<Root/><Root/>"})
        EXPECT_THROW(Scan(bad), std::invalid_argument) << bad;
}

TEST(RowScannerTest, ReadsTheGamesTablesAsAnyOtherParserDoes) {
    size_t files = 0;
    for (auto& file : std::filesystem::recursive_directory_iterator(SourcePath("content/XmlConvert"))) {
        if (file.path().extension() != ".xml") continue;
        ++files;
        std::ostringstream xml;
        xml << std::ifstream(file.path()).rdbuf();
        pugi::xml_document document;
        document.load_string(xml.str().c_str());
        std::string rows;
        for (auto row : document.child("Root")) {
            for (auto attribute : row.attributes())
                rows.append(attribute.name()).append("=").append(attribute.value()).append("|");
            rows += '\n';
        }
        EXPECT_EQ(Scan(xml.str()), rows) << file.path();
    }
    EXPECT_GT(files, 0u);
}

}  // namespace
