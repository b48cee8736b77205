/*
 * Keeps the seen stories as a saved record, to which push_data() adds an index at most once.
 */
#include "game/scenes/front/story/story_info_mgr.h"

CREATE_MANAGER(ns_story::story_info_mgr)

namespace ns_story {

void story_info_mgr::saved_data::fields(archive& a) { a("items", items); }

bool story_info_mgr::load_from_save_data(saved_data in_data) {
    data_ = std::move(in_data);
    return true;
}

bool story_info_mgr::push_data(story_enum::index in_index, bool in_need_save) {
    // Without the first check, NONE would be stored as a story numbered -1.
    if (in_index == story_enum::index::NONE || is_exist(in_index)) return false;
    data_.items.add(in_index, true);
    if (in_need_save) save();
    return true;
}

}  // namespace ns_story
