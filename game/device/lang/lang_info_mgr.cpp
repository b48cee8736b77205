/*
 * Keeps one saved cache of texts per language. Each language has its own manager type, and
 * get_info_mgr() finds the instance for a language known only at run time. add_item() and
 * set_checksum() change data_ and save at once, so adding many texts saves many times.
 */
#include "game/device/lang/lang_info_mgr.h"

#include "game/device/lang/util_lang.h"

// Keep these lines in step with lang_type, since lang_cache() uses the class for each value from
// ENG up to END.
CREATE_MANAGER(ns_lang::lang_info_mgr_of<lang_enum::lang_type::ENG>)
CREATE_MANAGER(ns_lang::lang_info_mgr_of<lang_enum::lang_type::KR>)
CREATE_MANAGER(ns_lang::lang_info_mgr_of<lang_enum::lang_type::ZH_CN>)
CREATE_MANAGER(ns_lang::lang_info_mgr_of<lang_enum::lang_type::ZH_TW>)
CREATE_MANAGER(ns_lang::lang_info_mgr_of<lang_enum::lang_type::JP>)
CREATE_MANAGER(ns_lang::lang_info_mgr_of<lang_enum::lang_type::GER>)
CREATE_MANAGER(ns_lang::lang_info_mgr_of<lang_enum::lang_type::FR>)
CREATE_MANAGER(ns_lang::lang_info_mgr_of<lang_enum::lang_type::POR>)
CREATE_MANAGER(ns_lang::lang_info_mgr_of<lang_enum::lang_type::SPN>)
CREATE_MANAGER(ns_lang::lang_info_mgr_of<lang_enum::lang_type::THAI>)
CREATE_MANAGER(ns_lang::lang_info_mgr_of<lang_enum::lang_type::VIET>)
CREATE_MANAGER(ns_lang::lang_info_mgr_of<lang_enum::lang_type::IND>)
CREATE_MANAGER(ns_lang::lang_info_mgr_of<lang_enum::lang_type::RUS>)

namespace ns_lang {

namespace {
// A template argument must be a constant, so the fold compares in_lang with each index in turn.
// For ZH_CN, which is 2, the tests for 0 and 1 fail, the one for 2 sets the result, and || skips
// the rest. Thus only the matching instance() is called.
template <size_t... Lang>
lang_info_mgr* lang_cache(size_t in_lang, std::index_sequence<Lang...>) {
    lang_info_mgr* found = nullptr;
    ((Lang == in_lang && (found = &lang_info_mgr_of<static_cast<lang_enum::lang_type>(Lang)>::instance())) ||
     ...);
    return found;
}
}  // namespace

void lang_info_mgr::saved_data::fields(archive& a) {
    a("items", items);
    a("checksum", checksum);
}

lang_info_mgr* lang_info_mgr::get_info_mgr(lang_enum::lang_type in_lang) {
    constexpr auto COUNT = static_cast<size_t>(lang_enum::lang_type::END);
    // NONE is -1 and becomes the largest size_t, which equals no index, so the result is null; END
    // is just past the last index and gives null too.
    return lang_cache(static_cast<size_t>(in_lang), std::make_index_sequence<COUNT>());
}

bool lang_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    return true;
}

bool lang_info_mgr::add_item(std::string_view in_key, std::string_view in_text, bool in_need_convert) {
    if (in_key.empty() || in_text.empty()) return false;
    data_.items.add(std::string(in_key),
                    in_need_convert ? util_lang::convert_lang(in_text) : std::string(in_text));
    save();
    return true;
}

void lang_info_mgr::set_checksum(int64_t in_checksum) {
    data_.checksum = in_checksum;
    save();
}

}  // namespace ns_lang
