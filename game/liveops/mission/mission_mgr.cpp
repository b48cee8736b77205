/*
 * Answers whether the mission popup, or one of its tabs, may be used, and opens the popup once
 * that is granted. The claims, the alarm and the popup itself ask the same gate.
 */
#include "game/liveops/mission/mission_mgr.h"

#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_mission::mission_mgr {

bool check_unlock(mission_enum::type in_type, bool in_need_notice) {
    using content = ns_contents_unlock::contents_unlock_enum::index;
    auto& gate = ns_contents_unlock::contents_unlock_mgr::instance();
    if (in_type == mission_enum::type::DAILY)
        return gate.check_use_enable(content::MISSION_DAILY, in_need_notice);
    // Daily is tried silently, because a locked daily tab is no reason for a notice while
    // achievements may be open.
    if (in_type == mission_enum::type::NONE && gate.check_use_enable(content::MISSION_DAILY, false))
        return true;
    return gate.check_use_enable(content::ACHIEVEMENT, in_need_notice);
}

bool show_manage(mission_enum::type in_type) {
    return check_unlock(in_type, true) &&
           ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::MISSION_MANAGE, {in_type});
}

}  // namespace ns_mission::mission_mgr
