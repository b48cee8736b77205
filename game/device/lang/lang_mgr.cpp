/*
 * Holds the texts of the current language and supplies the labels with them. init_base() replaces
 * all texts; init_asset(), init_asset_using_resource(), or clone() followed by
 * do_init_asset_succ(), then lay the full set over them. did_init_asset_ makes the two init_asset
 * functions refuse another load until init_base() or init_without_base() clears it. Both layers
 * finish by refreshing the labels and raising an event. The static functions convert between
 * lang_type and outside names, mostly by searching LANG_FACTS.
 */
#include "game/device/lang/lang_mgr.h"

#include "engine/assets/content.h"
#include "engine/base/texts.h"
#include "engine/device/device.h"
#include "engine/text/label.h"
#include "engine/text/line_breaks.h"
#include "game/app/game_event_mgr.h"
#include "game/device/lang/lang_enum.h"
#include "game/device/lang/lang_file.h"
#include "game/device/lang/missing_texts.h"
#include "game/device/lang/util_lang.h"
#include "game/save/save_data_enum.h"

CREATE_MANAGER(lang_mgr)

namespace {

using lang_enum::lang_type;
using lang_enum::system_type;

struct lang_facts {
    // These are keys and not texts, so they go through get_text() and appear in the current
    // language.
    std::string_view name_key, brief_key;
    system_type system;
    std::string_view tag;  // its BCP 47 tag
};
// By lang_type, from ENG on.
constexpr lang_facts LANG_FACTS[] = {
    {"LANG_ENG", "CHAT_CHANNEL_ENG_BRIEF", system_type::ENGLISH, "en"},
    {"LANG_KOR", "CHAT_CHANNEL_KR_BRIEF", system_type::KOREAN, "ko"},
    {"LANG_CN", "LANG_CN_BRIEF", system_type::CHINESE_SIMPLIFIED, "zh-hans"},
    {"LANG_TW", "LANG_TW_BRIEF", system_type::CHINESE_TRADITIONAL, "zh-hant"},
    {"LANG_JP", "LANG_JP_BRIEF", system_type::JAPANESE, "ja"},
    {"LANG_GER", "LANG_GER_BRIEF", system_type::GERMAN, "de"},
    {"LANG_FRA", "LANG_FRA_BRIEF", system_type::FRENCH, "fr"},
    {"LANG_POR", "LANG_POR_BRIEF", system_type::PORTUGUESE, "pt"},
    {"LANG_SPN", "LANG_SPN_BRIEF", system_type::SPANISH, "es"},
    {"LANG_TAI", "LANG_TAI_BRIEF", system_type::THAI, "th"},
    {"LANG_VET", "LANG_VET_BRIEF", system_type::VIETNAMESE, "vi"},
    {"LANG_IND", "LANG_IND_BRIEF", system_type::INDONESIAN, "id"},
    {"LANG_RUS", "LANG_RUS_BRIEF", system_type::RUSSIAN, "ru"},
};
constexpr size_t LANG_COUNT = static_cast<size_t>(lang_type::END);
// Compares only the sizes. Two swapped rows would still compile, so keep both arrays in the order
// of lang_type.
static_assert(std::size(LANG_FACTS) == LANG_COUNT && lang_enum::lang_codes().size() == LANG_COUNT);

// An invalid language counts as English.
size_t lang_index(lang_type in_lang) {
    // NONE (-1) and END (13) both give 0, so the result always fits LANG_FACTS.
    return in_lang > lang_type::ENG && in_lang < lang_type::END ? static_cast<size_t>(in_lang) : 0;
}

std::optional<lang_file> read_lang_file(const std::string& in_name) {
    auto text = content::read(in_name + ".json");
    lang_file file;
    std::string error;
    // Testing text first keeps a missing file from being parsed, and lets the message below tell a
    // missing file from a malformed one.
    if (text && read_json(*text, file, &error)) return file;
    log_error("lang", "{}.json: {}", in_name, text ? error : "is missing");
    return {};
}

}  // namespace

void lang_mgr::init() {
    // Labels may ask while the manager doesn't exist, so both callbacks test exists() before they
    // touch the instance.
    label::set_text_source([](std::string_view in_key) -> std::optional<std::string> {
        if (!exists()) return {};
        auto& text = instance().get_text(in_key);
        // add_item() refuses empty texts, so an empty result can only mean an unknown key.
        return text.empty() ? std::nullopt : std::optional(text);
    });
    label::set_text_rule([](std::string_view in_text) -> std::optional<std::string> {
        if (!exists() || in_text.find('(') == std::string_view::npos) return {};
        return util_lang::str_parentheses_exception(in_text);
    });
}

const std::string& lang_mgr::get_text(std::string_view in_key) const {
    // Static because the function returns a reference, which must outlive the call.
    static const std::string NOTHING;
    auto known = items_.find(in_key);
    if (known != items_.end()) return known->second;
    // Before the full layer is loaded, missing keys are normal and aren't reported.
    if (missing_texts::listener && did_init_asset_ && !in_key.empty()) missing_texts::listener(in_key);
    return NOTHING;
}

const std::string& lang_mgr::str_lang(lang_type in_lang) const {
    return get_text(LANG_FACTS[lang_index(in_lang)].name_key);
}

const std::string& lang_mgr::str_lang_brief(lang_type in_lang) const {
    return get_text(LANG_FACTS[lang_index(in_lang)].brief_key);
}

bool lang_mgr::init_base(bool in_is_force, lang_type in_lang) {
    // Force reloads the language already in use, but doesn't make NONE acceptable.
    if (in_lang == lang_type::NONE || (!in_is_force && in_lang == current_lang_type_)) return false;
    auto file = read_lang_file(get_filename_base(in_lang));
    if (!file || file->infos.empty()) return false;
    // The old texts go only after the new file has been read and found not to be empty, so a
    // failed load leaves the current language as it was.
    items_.clear();
    for (auto& each : file->infos) add_item(each.key, each.text, true);
    // Must precede refresh_labels(), which picks the font's language from it.
    current_lang_type_ = in_lang;
    did_init_asset_ = false;
    refresh_labels();
    game_event_mgr::instance().event_lang_loaded.raise();
    return true;
}

void lang_mgr::init_without_base(lang_type in_lang) {
    current_lang_type_ = in_lang;
    did_init_asset_ = false;
}

bool lang_mgr::init_asset_using_resource(lang_type in_lang) {
    if (did_init_asset_) return false;
    auto file = read_lang_file(get_filename_resource(in_lang));
    return file && init_asset_internal(*file);
}

bool lang_mgr::init_asset(std::string_view in_json) {
    lang_file file;
    std::string error;
    if (did_init_asset_ || in_json.empty()) return false;
    if (read_json(in_json, file, &error)) return init_asset_internal(file);
    log_error("lang", "the texts can't be read: {}", error);
    return false;
}

bool lang_mgr::init_asset_internal(const lang_file& in_file) {
    if (in_file.infos.empty()) return false;
    for (auto& each : in_file.infos) add_item(each.key, each.text, true);
    return do_init_asset_succ();
}

bool lang_mgr::clone(const data_struct<std::string, std::string>& in_items) {
    // Copies the texts unconverted. Neither the flag nor the labels change here, so the load isn't
    // complete until do_init_asset_succ() is called.
    for (auto& [key, text] : in_items) add_item(key, text, false);
    return !in_items.empty();
}

bool lang_mgr::do_init_asset_succ() {
    // Set before the event, so that listeners already see did_init_asset() as true.
    did_init_asset_ = true;
    refresh_labels();
    game_event_mgr::instance().event_lang_load_succ.raise();
    return true;
}

bool lang_mgr::add_item(std::string_view in_key, std::string_view in_text, bool in_need_convert) {
    if (in_key.empty() || in_text.empty()) return false;
    // A later text replaces an earlier one with the same key. This is how the full layer overrides
    // the base layer, and why the last entry in a file wins.
    items_.insert_or_assign(std::string(in_key),
                            in_need_convert ? util_lang::convert_lang(in_text) : std::string(in_text));
    return true;
}

void lang_mgr::refresh_labels() {
    // The font's language and the unbroken words come before refresh_all(), so that the refreshed
    // labels can use them.
    font::set_language(LANG_FACTS[lang_index(current_lang_type_)].tag);
    const auto words = items_.find("UNBROKEN_WORDS");  // missing until all texts are loaded
    set_unbroken_words(words == items_.end() ? "" : words->second);
    label::refresh_all();
}

bool lang_mgr::is_lang_type_same(lang_type in_lang) const {
    // NONE matches nothing, not even while no language has been chosen.
    return in_lang != lang_type::NONE && in_lang == current_lang_type_;
}

std::string lang_mgr::get_filename_base(lang_type in_lang) {
    return format_text("lang/base/lang_base_{}", lang_enum::lang_codes()[lang_index(in_lang)]);
}

std::string lang_mgr::get_filename_resource(lang_type in_lang) {
    return format_text("lang/lang_{}", lang_enum::lang_codes()[lang_index(in_lang)]);
}

bool lang_mgr::add_checksum_server(lang_type in_lang, int64_t in_checksum) {
    if (in_lang == lang_type::NONE) return false;
    items_checksum_server_[in_lang] = in_checksum;
    return true;
}

int64_t lang_mgr::get_checksum_server(lang_type in_lang) const {
    auto known = items_checksum_server_.find(in_lang);
    return known == items_checksum_server_.end() ? -1 : known->second;
}

lang_type lang_mgr::convert_str_to_lang_type(std::string_view in_name) {
    // No name gives NONE, whereas an unknown name gives English at the end. The name must already
    // be in lower case, as only the table's side is converted: "german" gives GER.
    if (in_name.empty()) return lang_type::NONE;
    for (size_t i = 0; i < LANG_COUNT; ++i) {
        std::string name(name_of(LANG_FACTS[i].system));
        // Setting this bit turns an ASCII capital into its small letter, such as "G" (0x47) into
        // "g" (0x67), and leaves small letters alone. It suits these names because they consist of
        // letters only.
        for (char& each : name) each |= 0x20;
        if (name == in_name) return static_cast<lang_type>(i);
    }
    return lang_type::ENG;
}

// Parses tags like "zh-Hant-TW" or "pt-BR". For Chinese without a script, the region implies it.
lang_type lang_mgr::convert_system_to_lang_type() {
    std::string tag = device::language();
    // Limited to A to Z, because a tag also holds other characters: the bit would turn "_" (0x5F)
    // into 0x7F and hide the separator from the search below.
    for (char& each : tag) each = static_cast<char>(each >= 'A' && each <= 'Z' ? each | 0x20 : each);
    if (tag.starts_with("zh")) {
        const auto has = [&tag](std::string_view in_part) { return tag.find(in_part) != tag.npos; };
        // A script outranks the region: "zh-hans-hk" is simplified, while "zh-hk" is traditional.
        // Plain "zh" counts as simplified.
        const bool is_traditional = has("hant") || (!has("hans") && (has("tw") || has("hk") || has("mo")));
        return is_traditional ? lang_type::ZH_TW : lang_type::ZH_CN;
    }
    // Keeps the part before the first separator, so "pt-br" becomes "pt" and gives POR. Without a
    // separator the whole tag is compared. The Chinese tags in LANG_FACTS contain "-" and could
    // never match here, so they are handled above.
    std::string_view language = std::string_view(tag).substr(0, tag.find_first_of("-_"));
    for (size_t i = 0; i < LANG_COUNT; ++i) {
        if (LANG_FACTS[i].tag == language) return static_cast<lang_type>(i);
    }
    return lang_type::ENG;
}

lang_type lang_mgr::convert_system_to_lang_type(system_type in_system) {
    // LANG_FACTS has no row for plain CHINESE, so without this line it would end up as English.
    if (in_system == system_type::CHINESE) return lang_type::ZH_CN;
    for (size_t i = 0; i < LANG_COUNT; ++i) {
        if (LANG_FACTS[i].system == in_system) return static_cast<lang_type>(i);
    }
    return lang_type::ENG;
}

system_type lang_mgr::convert_lang_type_to_system(lang_type in_lang) {
    return LANG_FACTS[lang_index(in_lang)].system;
}

int lang_mgr::get_save_type(lang_type in_lang) {
    constexpr int FIRST = static_cast<int>(ns_save_data::save_data_enum::type::LANG_ENG);
    // Relies on the save types of the languages following LANG_ENG in the order of lang_type: JP
    // is 4 and gives LANG_ENG + 4. NONE and END give -1.
    return in_lang >= lang_type::ENG && in_lang < lang_type::END ? FIRST + static_cast<int>(in_lang) : -1;
}

std::string lang_mgr::check_exception(std::string_view in_text) {
    auto lang = util_lang::current();
    // Korean isn't in the list, since it separates words with spaces.
    bool is_close = lang == lang_type::ZH_CN || lang == lang_type::ZH_TW || lang == lang_type::JP;
    return is_close ? remove_white_space(in_text) : std::string(in_text);
}

// Removes ordinary spaces only; tabs and line breaks stay.
std::string lang_mgr::remove_white_space(std::string_view in_text) { return replaced(in_text, " ", ""); }
