// Two soldiers join after the first two bosses, and one lesson puts the first of them into the lineup.
#include "game/meta/soldiers/party/party_mgr.h"
#include "game/roster/soldiers/soldier_info_mgr.h"
#include "game/tutorial/scripts/tuto_type_abstract.h"
#include "game/tutorial/scripts/tuto_type_factory.h"
#include "game/tutorial/scripts/util_common.h"

namespace ns_tutorial {

using namespace cast;
using namespace util_common;

namespace {

constexpr speaker TAVI_LEFT = hero(BTM_LEFT);  // the newcomer has the right side

// The stage clear has granted the soldier. The first step makes sure of it, so that a skip loses nobody.
class tuto_soldier_take : public tuto_type_abstract {
  public:
    bool use_bgm_story() const override { return true; }

    void end(bool in_is_skip) override {
        tuto_type_abstract::end(in_is_skip);
        send(command::SOLDIER_LIST_VISIBLE, {true});
        show_hud();
        tutorial_mgr::instance().event_tuto_soldier_take_end.raise();
        restore_action_button();  // after the clear, or it would offer the won fight again
    }

  protected:
    tuto_soldier_take(index in_index, int in_soldier_index, const std::string& in_key_prefix,
                      std::initializer_list<speaker> in_speakers)
        : tuto_type_abstract(in_index) {
        add_pause(tutorial_mgr::NEXT_STEP_DELAY_SEC, [in_soldier_index] {
            hide_action_button();
            hide_hud();
            auto& soldiers = ns_unit::soldier::soldier_info_mgr_my::instance();
            if (!soldiers.is_alive(in_soldier_index)) soldiers.add_item(in_soldier_index);
        });
        add_pause(0.7f, [in_soldier_index] { send(command::SOLDIER_SHOW, {in_soldier_index}); });
        add_line(in_key_prefix + "SCRIPT_1", {.talk_dir = TOP});
        add_dialogue(in_key_prefix + "TALK_", 1, in_speakers);
        add_line(in_key_prefix + "SCRIPT_2", {.talk_dir = TOP});
    }
};

class tuto_soldier_take_1 : public tuto_soldier_take {
  public:
    explicit tuto_soldier_take_1(index in_index)
        : tuto_soldier_take(in_index, TIRA.unit_index, "TUTO_SOLDIER_TAKE_1_",
                            {TIRA, TAVI_LEFT, KARIN, TIRA, TAVI_LEFT, TIRA, TAVI_LEFT, TIRA}) {}
};

class tuto_soldier_take_2 : public tuto_soldier_take {
  public:
    explicit tuto_soldier_take_2(index in_index)
        : tuto_soldier_take(in_index, JOY.unit_index, "TUTO_SOLDIER_TAKE_2_",
                            {JOY, TAVI_LEFT, JOY, TAVI_LEFT, JOY, TAVI_LEFT, JOY, KARIN, JOY}) {}
};

// The owner of each element advances the lesson once the player has used it.
class tuto_party_equip : public tuto_type_abstract {
  public:
    explicit tuto_party_equip(index in_index) : tuto_type_abstract(in_index) {
        add_pause(tutorial_mgr::NEXT_STEP_DELAY_SEC);
        add_click(command::FIND_BTN_ENTER);
        add_step([this] { return wait_for_screen(); });  // the lineup panel of the stage selection
        add_click(command::FIND_BTN_PARTY_EDIT);
        add_pause(0.5f);
        const int find_next_soldier = step_end();
        add_click(command::FIND_PARTY_SLOT_ENTRY);
        add_click(command::FIND_PARTY_SLOT_EQUIP);
        add_step([=, this] {
            return is_anybody_left() ? tutorial_mgr::instance().show(find_next_soldier)
                                     : find(command::FIND_BTN_SAVE);
        });
        add_step([this] { return set_mask_and_guide(); });
        add_click(command::FIND_BTN_START);
    }

  private:
    // Whether the lineup has a place for another soldier of the player.
    static bool is_anybody_left() {
        const auto* lineup = ns_party::party_mgr::instance().party_info_temp();
        const auto soldiers = ns_unit::soldier::soldier_info_mgr_my::instance().alive_list();
        return lineup && lineup->slot_empty() >= 0 && std::ranges::any_of(soldiers, [=](const auto* each) {
                   return !lineup->is_equipped(each->soldier_index());
               });
    }

    void add_click(command in_find) {
        add_step([=, this] { return find(in_find); });
        add_step([this] { return set_mask_and_guide(); });
    }
};

}  // namespace

REGISTER_TUTORIAL(SOLDIER_TAKE_1, tuto_soldier_take_1);
REGISTER_TUTORIAL(SOLDIER_TAKE_2, tuto_soldier_take_2);
REGISTER_TUTORIAL(PARTY_EQUIP, tuto_party_equip);

}  // namespace ns_tutorial
