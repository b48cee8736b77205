#include <fstream>
#include <iostream>

#include "engine/base/fill.h"
#include "game/device/lang_enum.h"
#include "game/device/lang_file.h"
#include "tools/texts/text_book.h"

namespace {

// Two files for each language: what is said until the data is there, and all else.
bool pack(const std::filesystem::path& in_from, const std::filesystem::path& in_to) {
    text_book english(in_from / "eng"), common(in_from / "all");
    bool is_whole = true;
    std::filesystem::create_directories(in_to / "base");
    for (auto code : lang_enum::LANG_CODES) {
        text_book book(in_from / code);
        for (auto& each : book.faults()) {
            std::cerr << each << "\n";
            is_whole = false;
        }
        // What nobody has translated yet is said in English: better than an empty button.
        lang_file boot, rest;
        for (auto& each : common.entries()) rest.infos.push_back({each.key, each.text});
        for (auto& each : english.entries()) {
            auto* own = book.find(each.key);
            (each.subject == "boot" ? boot : rest).infos.push_back({each.key, own ? own->text : each.text});
        }
        std::ofstream(in_to / "base" / fill("lang_base_{}.json", code)) << write_json(boot);
        std::ofstream(in_to / fill("lang_{}.json", code)) << write_json(rest);
    }
    return is_whole;
}

}  // namespace

int main(int in_count, char** in_arguments) {
    if (in_count == 4 && std::string_view(in_arguments[1]) == "pack")
        return pack(in_arguments[2], in_arguments[3]) ? 0 : 1;
    std::cerr << "texts pack FOLDER INTO      packs the languages for the game\n";
    return 2;
}
