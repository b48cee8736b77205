/*
 * Shows the current guide quest in the lobby and turns taps into actions. Both became_active and
 * quest_mgr's event_refresh lead to refresh, which rereads quest_info_mgr and redraws the goal,
 * reward and button, then sets the panel's look a moment later. A tap reads the state again and
 * either leads to the goal or takes the reward through quest_mgr. The panel keeps no copy of the
 * quest, so the data comes from the managers each time.
 */
#include "engine/base/format_text.h"
#include "engine/motion/animator.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/economy/rewards/screens/list_reward.h"
#include "game/liveops/quest/quest_data.h"
#include "game/liveops/quest/quest_info_mgr.h"
#include "game/liveops/quest/quest_mgr.h"
#include "game/ui/notices/notice_mgr.h"

namespace ns_quest::brief {

// A quest's state on a button, which takes taps once the quest is complete.
class btn_process : public component {
  public:
    void bind(binder& b) override {
        b.part("txt_title", txt_title_);
        b.part("btn", btn_);
    }

    void set_info(quest_enum::state in_state) {
        // Indexed by the number of the state: ING is 2 and gives "@QUEST_ING", COMPLETE is 3 and
        // gives "@QUEST_TAKE". Slot 1 has no named state but must stay, or the later titles would
        // shift.
        constexpr std::string_view TITLES[] = {"", "@QUEST_START", "@QUEST_ING", "@QUEST_TAKE"};
        set_text(txt_title_, TITLES[static_cast<int>(in_state)]);
        btn_->set_enabled(in_state == quest_enum::state::COMPLETE);
    }

  private:
    ref<label> txt_title_;
    ref<button> btn_;
};

// The lobby's panel for the current guide quest. A tap leads to the goal's screen, or takes the reward.
class quest_brief : public component {
  public:
    void bind(binder& b) override {
        b.part("panel", panel_);
        b.part("txt_goal", txt_goal_);
        b.part("btn_process", btn_process_);
        b.part("reward", reward_);
        b.part("quest_arrow", quest_arrow_);
        b.action("onClick", &quest_brief::onClick);
    }

    void listen() override { on(quest_mgr::instance().event_refresh, &quest_brief::refresh); }
    void became_active() override { refresh(); }

  private:
    static constexpr float LOOK_DELAY_SEC = 0.1f;

    void refresh() {
        const auto& progress = quest_info_mgr::instance();
        const quest_data* quest = progress.current_data();
        set_visible_obj(panel_, quest != nullptr);
        if (!quest) return;

        std::string text = quest->name();
        // A goal of one shows no counter. A negative progress is raised to 0, so a count of 5 with
        // progress -1 reads "(0/5)".
        if (quest->count() >= 2)
            text += format_text("({0}/{1})", std::max(progress.current_count(), 0), quest->count());
        set_text(txt_goal_, text);
        set_visible_obj(reward_, reward_->set_info(quest->reward_data));

        btn_process_->set_info(progress.current_state());
        // Cancels a change that still waits, so that of two refreshes in quick succession only the
        // later one sets the look.
        stop(look_change_);
        look_change_ = start(change_look(progress.current_state() == quest_enum::state::COMPLETE));
    }

    // The flag is fixed when the routine starts. The state is not read again after the delay, so a
    // new state must come with a new refresh.
    routine change_look(bool in_is_complete) {
        co_await real_seconds(LOOK_DELAY_SEC);
        panel_->play(in_is_complete ? "Collectable" : "Idle");
        set_visible_obj(quest_arrow_, in_is_complete);
    }

    void onClick() {
        auto& quests = quest_mgr::instance();
        auto& notices = ns_notice::notice_mgr::instance();
        switch (quest_info_mgr::instance().current_state()) {
            case quest_enum::state::ING:
                if (!quests.move_to_current())
                    notices.show_notice(lang_mgr::instance().get_text("QUEST_ING_NOTI"));
                break;
            case quest_enum::state::COMPLETE:
                if (quests.take_reward()) ns_sound::sound_helper::instance().play_effect_reward();
                break;
            // Reached with state NONE, for example.
            default: notices.show_error_notice();
        }
    }

    ref<animator> panel_;
    ref<label> txt_goal_;
    ref<btn_process> btn_process_;
    ref<ns_reward::list_reward> reward_;
    ref<node> quest_arrow_;
    routine_handle look_change_;
};

}  // namespace ns_quest::brief

REGISTER_COMPONENT(ns_quest::brief::btn_process);
REGISTER_COMPONENT(ns_quest::brief::quest_brief);
