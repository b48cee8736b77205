#include "game/ui/notices/notice.h"

#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "engine/scene/rectangle.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/core/containers/args.h"

namespace ns_notice {

REGISTER_COMPONENT(ns_notice::notice);

void notice::bind(binder& b) {
    notice_abstract::bind(b);
    b.part("place", place_);
}

bool notice::set_info(const args& in_args) {
    if (in_args.count() < 5) return false;
    // Prices and goods are on the top row. In a battle, a boss's HP is below it.
    // The arena's top row has the clock and the hearts, and notices come every few seconds: they go between
    // the two sides.
    constexpr float OVER_TOP_ROW = -14, BELOW_TOP_ROW = -82, OVER_CENTRE = 86;
    const bool is_battle = ns_battle::battle_info_mgr::instance().is_battle_ing();
    const bool is_arena = is_battle && ns_scene::scene_mgr::instance().is_current_scene_pvp();
    place_->set_anchored_position({0, is_arena    ? OVER_CENTRE - body().rect()->size().y / 2
                                      : is_battle ? OVER_TOP_ROW
                                                  : BELOW_TOP_ROW});
    set_text(convert_to_type<std::string>(in_args, 0), convert_to_type<color>(in_args, 1));
    set_duration(convert_to_type<float>(in_args, 2));
    set_visible_bg(convert_to_type<bool>(in_args, 3));
    set_visible_block(convert_to_type<bool>(in_args, 4));
    return true;
}

}  // namespace ns_notice
