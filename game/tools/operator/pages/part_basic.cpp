/*
 * Fills one label with a summary of the loaded account and shows or hides a help text. The
 * identity comes from game_info_mgr, the ban, state and dates from op_tool_mgr, and the progress
 * and play time from the stage and record stores. Nothing is cached or written back: each refresh
 * builds the whole text again, so the account has to be in the stores before the page is
 * refreshed.
 */
#include "engine/base/format_text.h"
#include "engine/base/texts.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_info_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/time/time_mgr.h"
#include "game/modes/stage/stage_info_mgr.h"
#include "game/save/stores/record_info_mgr.h"
#include "game/tools/operator/op_tool_mgr.h"
#include "game/tools/operator/op_tool_settings.h"
#include "game/ui/tabs/part_abstract.h"

namespace ns_op_tool::user::basic {

// A text summary of the loaded account.
class part_basic : public part_abstract {
  public:
    void bind(binder& b) override {
        b.part("txt_desc", txt_desc_);
        b.part("txt_help", txt_help_);
    }

  private:
    void refresh_contents(const args&) override;
    static std::string_view str_state(op_tool_mgr::account_state in_state);

    ref<label> txt_desc_;
    ref<node> txt_help_;
};
REGISTER_COMPONENT(ns_op_tool::user::basic::part_basic);

// Only RESET and DELETED have texts of their own. Every other state, NOT_LOADED included, reads as
// "normal".
std::string_view part_basic::str_state(op_tool_mgr::account_state in_state) {
    if (in_state == op_tool_mgr::account_state::RESET) return "reset account";
    return in_state == op_tool_mgr::account_state::DELETED ? "delete account" : "normal";
}

void part_basic::refresh_contents(const args&) {
    const std::string rule = "--------------";
    const auto& player = game_info_mgr::instance();
    const auto& account = op_tool_mgr::instance().account();
    const auto& stages = ns_stage::stage_info_mgr::instance();
    const int play_time = ns_record::record_info_mgr::instance().play_time();
    // One element is one line of the label, in this order. A new value needs only a new element,
    // as the line breaks are added by the join below.
    const std::vector<std::string> lines{
        format_text("Nickname {0}", player.nickname()),
        format_text("UID {0}", player.uid_seperate()),
        format_text("Play version {0}", account.str_version_save),
        format_text("Banned {0}", account.is_ban ? "True" : "False"),
        format_text("Account state {0}", str_state(account.state)),
        format_text("Joined {0}", account.str_join_date),
        format_text("Play time {0}", ns_time::time_mgr::str_time(ns_time::time_enum::type::RECORD, play_time,
                                                                 {.use_color = false})),
        rule,
        format_text("Current stage {0} (chapter {1})", stages.current_stage(), stages.current_chapter()),
        format_text("Highest stage {0}", stages.last_stage()),
        rule,
        rule,
        rule};
    set_text(txt_desc_, joined(lines, "\n"));
    // This switch is a build setting: op_tool_settings::fields doesn't list it, so op_tool.json
    // can't show the help text.
    set_visible_obj(txt_help_, op_tool_settings::current().is_op_tool_work_enable);
}

}  // namespace ns_op_tool::user::basic
