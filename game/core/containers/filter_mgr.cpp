/*
 * Turns a list filter into its dropdown label, using the game scene's name for STAGE and a text
 * key for each report reason.
 */
#include "game/core/containers/filter_mgr.h"

#include "game/app/scenes/scene_index.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/device/lang/lang_mgr.h"

namespace ns_filter {

std::string filter_mgr::str_type(filter_enum::type in_type) {
    using type = filter_enum::type;
    auto text = [](std::string_view in_key) { return lang_mgr::instance().get_text(in_key); };
    switch (in_type) {
        // Borrowed from the scene, so the filter and the scene show the same name.
        case type::STAGE: return ns_scene::scene_mgr::instance().str_name(ns_scene::scene_enum::index::GAME);
        case type::REPORT_NONE: return text("REPORT_REASON_NONE");
        case type::REPORT_ABUSE: return text("REPORT_REASON_ABUSE");
        case type::REPORT_SPAM: return text("REPORT_REASON_SPAM");
        case type::REPORT_AD: return text("REPORT_REASON_AD");
        // NONE, DUNGEON_VELL, PVP and END have no label.
        default: return {};
    }
}

}  // namespace ns_filter
