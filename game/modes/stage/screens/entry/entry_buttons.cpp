// The lobby's buttons that lead towards a stage run. Only templates name them.
#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"
#include "game/meta/soldiers/party/screens/party_buttons.h"
#include "game/meta/soldiers/party/util_party_auto.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/modes/stage/steps/util_start.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/tutorial/tutorial_mgr.h"
#include "game/ui/popups/popup.h"

namespace ns_stage {

// Opens the stage select. Until stage 1 is cleared it starts that stage at once, and an arrow points at it.
class btn_enter_from_lobby : public component {
  public:
    void bind(binder& b) override {
        b.part("quest_arrow", quest_arrow_);
        b.action("onClick", &btn_enter_from_lobby::onClick);
    }

    void init() override { refresh(); }

    void listen() override {
        on(stage_mgr::instance().event_stage_last_refresh, &btn_enter_from_lobby::refresh);
        on(ns_tutorial::tutorial_mgr::instance().event_state_change,
           &btn_enter_from_lobby::onTutoStateChange);
    }

  private:
    void refresh() { set_visible_obj(quest_arrow_, stage_mgr::instance().is_stage_1_tuto_ing()); }

    void onClick() {
        ns_log::ftue_log_mgr::instance().step(ns_log::ftue_enum::step::STAGE_BTN_TAP);
        if (stage_mgr::instance().is_stage_1_tuto_ing()) {
            util_start::do_start(1);
            return;
        }
        stage_mgr::instance().show_select();
        ns_tutorial::tutorial_mgr::instance().next_step_if_playing(
            {ns_tutorial::tutorial_enum::index::PARTY_EQUIP});
    }

    void onTutoStateChange(ns_tutorial::tutorial_enum::state in_state, const args&) {
        auto& tutorial = ns_tutorial::tutorial_mgr::instance();
        if (in_state == ns_tutorial::tutorial_enum::state::FIND_BTN_ENTER &&
            !tutorial.next_step_using_obj(&body()))
            tutorial.end();
    }

    ref<node> quest_arrow_;
};
REGISTER_COMPONENT(ns_stage::btn_enter_from_lobby);

// Fills the stage lineup with the strongest soldiers, after asking.
class btn_party_auto : public ns_party::btn_party_auto_abstract {
    bool do_party_equip_auto() override { return ns_party::util_party_auto().do_equip(); }
};
REGISTER_COMPONENT(ns_stage::btn_party_auto);

// There is no page that retells a chapter: the story popup refuses to open, and no template places its
// button.
class btn_story : public component {
  public:
    void bind(binder& b) override { b.action("onClick", &btn_story::onClick); }

  private:
    void onClick() { stage_mgr::instance().show_story(-1); }
};
REGISTER_COMPONENT(ns_stage::btn_story);

namespace story {

class stage_story : public ns_popup::popup {
  public:
    bool set_info(const args&) override { return false; }
};
REGISTER_COMPONENT(ns_stage::story::stage_story);

}  // namespace story

}  // namespace ns_stage
