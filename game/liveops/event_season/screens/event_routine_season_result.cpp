/*
 * Fills the result popup from the single event_routine_result_data it is opened with. That data
 * comes from the reward response by way of the popup reserve, so this code only displays it and
 * sends no request. Parts without usable data are hidden, not left blank.
 */
#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/rewards/screens/reward_list.h"
#include "game/liveops/event_season/event_routine_mgr.h"
#include "game/ui/popups/popup.h"

namespace ns_event_routine {

// Shows the player's place in a finished season, and the rewards that wait in the mailbox.
class event_routine_season_result : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("txt_name", txt_name_);
        b.part("txt_standing", txt_standing_);
        b.part("reward_list", reward_list_);
    }

    // Argument: an event_routine_result_data.
    bool set_info(const args& in_args) override {
        const auto result = convert_to_type<event_routine_result_data>(in_args, 0);
        // A default-constructed result has type NONE, so a result that was never filled in does
        // not open the popup.
        if (result.type == event_routine_enum::type::NONE) return false;
        const std::string name = event_routine_mgr::instance().str_title(result.type);
        // A DUNGEON_DAY result takes the fallback, since str_title names only PVP.
        set_text(txt_name_, name.empty() ? "@EVENT" : name);
        set_text(txt_standing_, format_text(lang_mgr::instance().get_text("EVENT_SEASON_STANDING"),
                                            str_num(result.rank), str_num(result.value)));
        // Rank is -1 when the response held no standings. The line was formatted with that number
        // above, but is hidden here.
        set_visible_obj(txt_standing_, result.rank > 0);
        set_visible_obj(reward_list_, reward_list_->make_items(result.reward_list));
        return true;
    }

  private:
    ref<label> txt_name_, txt_standing_;
    ref<ns_reward::reward_list> reward_list_;
};

}  // namespace ns_event_routine

REGISTER_COMPONENT(ns_event_routine::event_routine_season_result);
