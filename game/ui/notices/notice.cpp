#include "game/ui/notices/notice.h"

#include "engine/base/utf8.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "engine/scene/rectangle.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/flow/battle_info_mgr.h"
#include "game/battle/flow/teams/util_team_enemy.h"
#include "game/battle/units/unit.h"
#include "game/core/containers/args.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_notice {

REGISTER_COMPONENT(ns_notice::notice);

namespace {

// A notice leaves the top row uncovered, or the bars of a boss, which are below it. The arena has its clock
// and hearts on top, so its notices stand between the two sides.
float find_top(float in_screen_height) {
    constexpr float OVER_TOP_ROW = -14, BELOW_TOP_ROW = -82, OVER_CENTRE = 86;
    if (!ns_battle::battle_info_mgr::instance().is_battle_ing()) return BELOW_TOP_ROW;
    if (ns_scene::scene_mgr::instance().is_current_scene_pvp()) return OVER_CENTRE - in_screen_height / 2;
    const auto foes = ns_team::util_team_enemy::instance().get_unit_list();
    return std::ranges::any_of(foes, &ns_unit::unit::is_boss_hp_enable) ? OVER_TOP_ROW : BELOW_TOP_ROW;
}

bool is_over_maze_or_fight() {
    return ns_scene::scene_mgr::instance().is_current_scene_battle() &&
           !ns_popup::popup_mgr::instance().is_show_anything();
}

// Half a second to notice a text, and then 16 letters a second. A Korean syllable and a Chinese or Japanese
// character count twice.
float reading_seconds(std::string_view in_text) {
    constexpr char32_t SYLLABLES = 0x3000;
    int letters = 0;
    for (const char32_t each : code_points(in_text)) letters += each < SYLLABLES ? 1 : 2;
    return 0.5f + static_cast<float>(letters) / 16;
}

}  // namespace

void notice::bind(binder& b) {
    notice_abstract::bind(b);
    b.part("place", place_);
}

bool notice::set_info(const args& in_args) {
    if (in_args.count() < 5) return false;
    place_->set_anchored_position({0, find_top(body().rect()->size().y)});
    set_text(convert_to_type<std::string>(in_args, 0), convert_to_type<color>(in_args, 1));
    set_duration(convert_to_type<float>(in_args, 2));
    set_visible_bg(convert_to_type<bool>(in_args, 3));
    set_visible_block(convert_to_type<bool>(in_args, 4));
    return true;
}

// A long text stays until it can be read, but not over a maze or a fight, which it would hide. That is
// checked after in_seconds, because a window that closes as the notice opens still counts as open while it
// fades.
routine notice::end_after(float in_seconds) {
    co_await real_seconds(in_seconds);
    if (!is_over_maze_or_fight()) co_await real_seconds(reading_seconds(text()) - in_seconds);
    hide();
}

}  // namespace ns_notice
