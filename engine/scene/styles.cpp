/*
 * Parses the style file on first use into one shared book: a palette, and attribute lists keyed by
 * tag and style. A lookup through of() layers the plain look of a tag and then the styles asked
 * for, while read_color() tries the palette before it parses the text itself. forget() empties the
 * book, so the next lookup reads the file again.
 */
#include "engine/scene/styles.h"

#include <map>
#include <pugixml.hpp>

#include "engine/assets/content.h"
#include "engine/base/log.h"
#include "engine/base/texts.h"

namespace {
struct style_book {
    std::map<std::string, color, std::less<>> palette;
    std::map<std::pair<std::string, std::string>, styles::values, std::less<>> looks;  // by tag and style
    bool is_read = false;
};

style_book& book() {
    static style_book read;
    if (read.is_read) return read;
    // Set before parsing because read_color() below calls book() again: the nested call must get
    // the half-filled book instead of starting another parse. A colour's value can therefore name
    // a colour that stands earlier in the file.
    read.is_read = true;
    constexpr const char* FILE = "prefab/ui/style.xml";
    auto text = content::read(FILE);
    pugi::xml_document file;
    if (auto parsed = file.load_string(text ? text->c_str() : "<styles/>"); !parsed) {
        log_error("styles", "{}: {} at offset {}", FILE, parsed.description(), parsed.offset);
    }
    for (pugi::xml_node each : file.first_child()) {
        std::string tag = each.name();
        if (tag == "color") {
            const std::string_view value = each.attribute("value").value();
            color made;
            if (!styles::read_color(value, made))
                log_error("styles", "{}: '{}' is not a valid colour", FILE, value);
            read.palette[each.attribute("name").value()] = made;
        } else if (each.type() == pugi::node_element) {
            auto& look = read.looks[{tag, each.attribute("style").value()}];
            for (auto value : each.attributes()) {
                if (std::string_view(value.name()) != "style") look.emplace_back(value.name(), value.value());
            }
        }
    }
    return read;
}
}  // namespace

styles::values styles::of(std::string_view in_tag, std::string_view in_styles) {
    values all;
    auto take = [&](std::string_view in_style) {
        auto look = book().looks.find(std::pair{std::string(in_tag), std::string(in_style)});
        if (look == book().looks.end()) return;
        for (auto& [name, value] : look->second) {
            // Drops the earlier value first, so a name occurs once in the result: height 64 by
            // default and 80 in a style leaves just 80.
            std::erase_if(all, [&](auto& had) { return had.first == name; });
            all.emplace_back(name, value);
        }
    };
    take("");
    while (!in_styles.empty()) {
        if (std::string_view style = take_until(in_styles, ' '); !style.empty()) take(style);
    }
    return all;
}

bool styles::read_color(std::string_view in_text, color& out) {
    auto named = book().palette.find(in_text);
    if (named == book().palette.end()) return color::read(in_text, out);
    out = named->second;
    return true;
}

void styles::forget() { book() = {}; }
