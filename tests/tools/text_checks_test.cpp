// Each check of the texts tool finds a mistake that is planted in a tiny, otherwise correct project.
#include "tools/texts/text_checks.h"

#include <gtest/gtest.h>
#include <unistd.h>

#include <fstream>

#include "engine/base/format_text.h"
#include "engine/base/texts.h"
#include "game/device/lang/lang_enum.h"

namespace {

namespace fs = std::filesystem;

constexpr const char* GERMAN = "content/lang/ger/shop.txt";
constexpr const char* FRENCH = "content/lang/fra/shop.txt";

// What the checks report once the file has been given this content.
std::string mistakes_with(const std::string& in_file, const std::string& in_content) {
    // The process id in the folder name keeps test processes that run at the same time out of each
    // other's project.
    const fs::path project = fs::temp_directory_path() / format_text("text_checks_{}", getpid());
    // The stream is a temporary, so the file is flushed and closed before the next statement reads
    // or replaces it.
    auto write = [&](const std::string& in_name, const std::string& in_text) {
        fs::create_directories((project / in_name).parent_path());
        std::ofstream(project / in_name) << in_text;
    };
    // Each language starts with the same placeholders and tags as the English, but with a
    // different text, so that none counts as a copy of it.
    for (auto code : lang_enum::lang_codes())
        write(format_text("content/lang/{}/shop.txt", code), "PRICE = <b>{0}</b> / {1}");
    // Replaces the English file that the loop has just written.
    write("content/lang/eng/shop.txt", "PRICE = You pay <b>{0}</b> coins for this {1}");
    // Comes last, so that a case can replace one of the correct files as well as add a new one.
    write(in_file, in_content);

    std::string all;
    using namespace text_checks;
    // The reports of all four checks are run together, so an empty result means that none of them
    // found anything.
    for (auto* check : {broken_texts, undefined_keys, literal_words, missing_translations})
        all += joined(check(project), "\n");
    // Without this, a file added by one case, such as old.txt, would still be there for the next.
    fs::remove_all(project);
    return all;
}

TEST(text_checks, correct_files_pass) {
    // These look like mistakes but are correct: placeholders in another order, a key that is only
    // in a comment, capitals that are an SQL command or an enum value, and plain words in a test
    // prefab.
    const std::pair<const char*, const char*> CASES[] = {
        {GERMAN, "PRICE = {1} kostet <b>{0}</b>"},
        {FRENCH, "PRICE = Combien\u00a0? {1}\u00a0: <b>{0}</b>"},
        {"game/shop.cpp", R"(get_text("PRICE"); {key::GOLD, "GOLD"};  // get_text("OLD"))"},
        {"server/database.cpp", R"(run("COMMIT");)"},
        {"content/prefab/shop.xml", R"(<text text="@PRICE"/><text text="{title}"/><text text="x2"/>)"},
        {"content/prefab/test/cheats.xml", R"(<text text="Add gold"/>)"},
        {"content/tables/item.json", R"({"n": "PRICE", "scope": "FRONT"})"},
    };
    for (auto [file, content] : CASES) EXPECT_EQ(mistakes_with(file, content), "") << content;
}

TEST(text_checks, each_planted_mistake_is_found) {
    // The message is a fragment of the expected report. Each row breaks one thing in an otherwise
    // correct project, so a new check needs a row here and, if it has exceptions, one in the test
    // above.
    const struct {
        const char *file, *content, *message;
    } CASES[] = {
        {GERMAN, "", "ger lacks PRICE"},
        {GERMAN, "PRICE = Kostet <b>{0}</b>", "placeholders or tags of PRICE differ"},
        {GERMAN, "PRICE = {1} kostet {0}", "placeholders or tags of PRICE differ"},
        {GERMAN, "PRICE = {1} kostet </b>{0}<b>", "</b> that closes nothing"},
        {GERMAN, "PRICE = You pay <b>{0}</b> coins for this {1}", "copy of the English"},
        {"content/lang/eng/shop.txt", "PRICE = <b>{0}</b> / {1}, 15% off", "PRICE lacks a number of"},
        {GERMAN, "PRICE = {1} kostet <b>{0}</b>...", "typographic form"},
        {GERMAN, "PRICE = {1} kostet <b>{0} %</b>", "needs a non-breaking space"},
        {FRENCH, "PRICE = {1} coûte <b>{0}</b> !", "needs a non-breaking space"},
        {FRENCH, "PRICE = « {1}\u00a0»\u00a0: <b>{0}</b>", "needs a non-breaking space"},
        {"content/lang/ger/old.txt", "OLD = Alt", "no English text for OLD"},
        {"content/lang/all/marks.txt", "MARK = <color=#ff0000>!", "<color> that is never closed"},
        {"content/lang/all/marks.txt", "MARK = <b><size=20>!</b></size>", "</b> that closes nothing"},
        {"content/lang/all/marks.txt", "MARK = <colour=#ff0000>!</colour>", "a < that is not part"},
        {"content/lang/all/marks.txt", "MARK = {0 !", "a { that is not part"},
        {"game/shop.cpp", R"(get_text("SOLD"))", "game/shop.cpp:1: there is no text for SOLD"},
        {"game/shop.cpp", R"(shop_text(is_free ? "PRICE" : "SOLD"))", "no text for SOLD"},
        {"game/shop.cpp", R"(    case SOLD: return "SOLD_OUT";)", "no text for SOLD_OUT"},
        {"server/mail.cpp", R"(localized_text(language, "SOLD"))", "no text for SOLD"},
        {"content/prefab/shop.xml", R"(<text text="@SOLD"/>)", "no text for SOLD"},
        {"content/tables/item.json", R"({"i": 1, "n": "SOLD"})", "no text for SOLD"},
        {"content/scenes/shop.xml", R"(<text text="Sold out"/>)", "\"Sold out\" needs a key"},
    };
    for (auto [file, content, message] : CASES) {
        const std::string found = mistakes_with(file, content);
        // Other reports may come along with the expected one; the test asks only that the fragment
        // is somewhere in them, and prints everything found if it isn't.
        EXPECT_NE(found.find(message), found.npos) << content << " gave: " << found;
    }
}

}  // namespace
