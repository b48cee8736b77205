/*
 * Gives the hub's guarded events their conditions, which are evaluated from the arguments or from
 * what is on screen at that moment.
 */
#include "game/app/game_event_mgr.h"

#include "game/app/game_info_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/ui/popups/popup_mgr.h"

CREATE_MANAGER(game_event_mgr)

game_event_mgr::game_event_mgr()
    : event_menu_visible([](bool, bool) {
          // Ignores both arguments, so hiding the menu is subject to the same condition as showing
          // it.
          return !ns_popup::popup_mgr::instance().is_show_anything() &&
                 !game_info_mgr::instance().is_menu_showing();
      }),
      event_tooltip_show([](const std::string& in_text) { return !in_text.empty(); }),
      event_reward_obj_make([](reward_type in_type, int in_index, vec2, bool) {
          // Needs a real type and an index from 0 up.
          return in_type != reward_type::NONE && in_index >= 0;
      }),
      event_reward_obj_remove(
          [](reward_type in_type, int in_index) { return in_type != reward_type::NONE && in_index >= 0; }),
      event_test_bg_set([](ns_bg::bg_enum::index) { return false; }),
      event_test_monster_set([](int) { return false; }) {}
