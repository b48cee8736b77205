#include "game/ui/notices/notice_loading.h"

#include "engine/scene/component_kind.h"
#include "game/core/containers/args.h"
#include "game/ui/notices/notice_mgr.h"

namespace ns_notice {

REGISTER_COMPONENT(ns_notice::notice_loading);

bool notice_loading::set_info(const args& in_args) {
    if (in_args.count() < 1) return false;
    set_visible_block(convert_to_type<bool>(in_args, 0));
    return true;
}

// Closes it within a second after notice_mgr has stopped requesting it.
routine notice_loading::stay_while_wanted() {
    do co_await real_seconds(1);
    while (notice_mgr::instance().is_show_loading_msg());
    hide();
}

}  // namespace ns_notice
