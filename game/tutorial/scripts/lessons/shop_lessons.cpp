// The talk before the first shop, and the three lessons in it: buy and place, rotate, merge.
#include "game/backpack/model/guides/util_compose_guide.h"
#include "game/backpack/model/inventory_mgr.h"
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/core/time/delay_timer_helper.h"
#include "game/save/logs/ftue_log_mgr.h"
#include "game/tutorial/scripts/tuto_story.h"
#include "game/tutorial/scripts/tuto_type_factory.h"

namespace ns_tutorial {

using namespace cast;
using namespace util_common;
using ns_inventory::inventory_mgr;
using ns_inventory::arrange_shop::util_compose_guide;
using ns_inventory::arrange_shop::util_quest_guide;
using ns_shop_equipment::shop_equipment_mgr;

namespace {

class tuto_shop_inven : public tuto_story {
  public:
    explicit tuto_shop_inven(index in_index) : tuto_story(in_index, record::AT_START) {
        add_pause(0.3f, hide_action_button);
        add_dialogue("TUTO_INVEN_SHOP_", 1, {KARIN, TAVI, TAVI});
        // add_dialogue counts its keys up from the given number: three speakers from 1 take keys 1
        // to 3, and four from 4 take 4 to 7. The key 3_1 falls outside that count, so this line is
        // added by itself.
        add_talk(TAVI, "TUTO_INVEN_SHOP_3_1");
        add_dialogue("TUTO_INVEN_SHOP_", 4, {TAVI, KARIN, TAVI, TAVI});
    }

    void end(bool) override {
        // The first step hid the button, so it comes back here, whether the talk was skipped or
        // not.
        restore_action_button();
        send(command::SOLDIER_LIST_VISIBLE, {true});
    }
};

// A hands-on lesson. It follows the shop's events, and a wrong action sends it back to an earlier step.
class tuto_shop_lesson : public tuto_type_abstract {
  protected:
    using fail_reason = ns_log::ftue_enum::tuto_fail_reason;

    static constexpr float DELAY_START_SEC = 0.5f;
    static constexpr float DELAY_NEXT_SEC = 0.4f;

    using tuto_type_abstract::tuto_type_abstract;

    // A step that shows a guide message while it acts.
    void add_guided(std::string_view in_lang_key, std::function<bool()> in_action) {
        // The message is set each time the step is shown, so a lesson sent back to an earlier step
        // gets that step's text again. The key is kept as a view and must outlive the lesson, as a
        // literal does.
        add_step([=] {
            set_guide_msg(in_lang_key);
            return in_action();
        });
    }
    // Both ends count, and the test relies on the order of the derived step enums. In the buying
    // lesson, is_at(FIND_EQUIPMENT, PLACE) holds for steps 3, 4 and 5.
    bool is_at(int in_first_step, int in_last_step) const {
        return current_step() >= in_first_step && current_step() <= in_last_step;
    }
    void log_fail(fail_reason in_reason) {
        ns_log::ftue_log_mgr::instance().tuto_fail(static_cast<int>(tutorial_index()), in_reason);
    }

    // Looks at the backpack once the purchase or the drop has settled.
    void reserve_next() {
        // The step may change before the timer fires, so the onReserveNext overrides read the
        // current step then instead of being handed one from now.
        ns_delay_timer::delay_timer_helper::instance().start_using_sec("tuto_shop_next", DELAY_NEXT_SEC, true,
                                                                       *this, [this] { onReserveNext(); });
    }
    virtual void onReserveNext() {}
    void reserve_next_after_purchase(int in_first_step, int in_last_step) {
        // The open parameter list lets one handler serve both events, whatever arguments they
        // pass.
        const auto check = [=, this](auto...) {
            // Outside the buying steps these events must not pull the lesson back, for example
            // while the player is placing an item.
            if (!is_at(in_first_step, in_last_step)) return;
            set_mask_all_area(MASK_ALPHA_DEFAULT);  // the button that the hand pointed at may be gone
            reserve_next();
        };
        on(shop_equipment_mgr::instance().event_refresh, check);
        on(shop_equipment_mgr::instance().event_buy_rect_hide, check);
    }
};

class tuto_shop_buy_equip : public tuto_shop_lesson {
  public:
    // The steps added here match the step enum from START 0 to PLACE 5, and END is one past the
    // last. Jumps with show() depend on that match.
    explicit tuto_shop_buy_equip(index in_index) : tuto_shop_lesson(in_index) {
        constexpr std::string_view BUY = "TUTO_INVEN_SHOP_GUIDE_BUY", EQUIP = "TUTO_INVEN_SHOP_GUIDE_EQUIP";
        add_pause(DELAY_START_SEC, [=] { set_guide_msg(is_buying_done() ? EQUIP : BUY); });
        add_step([=, this] {
            // With nothing left to buy, step 1 jumps to step 3 and the search for a buy button is
            // left out.
            if (is_buying_done()) return tutorial_mgr::instance().show(FIND_EQUIPMENT);
            set_guide_msg(BUY);
            return find(command::FIND_SHOP_BUY_BTN);
        });
        add_guided(BUY, [this] { return set_mask_and_guide(); });
        add_guided(EQUIP, [this] { return find(command::FIND_INVEN_EQUIPMENT_NOT_PLACED); });
        add_guided(EQUIP, [this] { return set_mask_and_guide(); });
        add_guided("TUTO_EQUIPMENT_ROTATION_PLACE", [] { return set_mask_all_area(); });

        reserve_next_after_purchase(FIND_BUY_BTN, CLICK_BUY_BTN);
        on(inventory_mgr::instance().drag.event_drag_set, [this](bool in_is_dragging) {
            // Lifting the item moves on from the drag step to PLACE. A drop does not say whether
            // the item found a place, so it only books a check, and onReserveNext reads the result
            // from the quest guide.
            if (in_is_dragging && current_step() == DRAG_EQUIPMENT) next_step();
            if (!in_is_dragging && is_at(FIND_EQUIPMENT, PLACE)) reserve_next();
        });
    }

  private:
    enum step { START, FIND_BUY_BTN, CLICK_BUY_BTN, FIND_EQUIPMENT, DRAG_EQUIPMENT, PLACE, END };

    // After a restart the lesson can begin with both items bought and the shelf empty.
    static bool is_buying_done() {
        return util_quest_guide::find_step_current() == util_quest_guide::guide_step::EQUIP;
    }

    // Picks the next step from what the quest guide reports, not from the step on screen. After a
    // purchase at step 2 that leaves the guide at EQUIP, the lesson goes to step 3 and logs
    // nothing, because 2 lies outside the drag steps. A drop at step 5 with the guide still at
    // EQUIP is logged and also leads to step 3. NONE keeps END and finishes the lesson.
    void onReserveNext() override {
        step next = END;
        switch (util_quest_guide::find_step_current()) {
            case util_quest_guide::guide_step::EQUIP:
                if (is_at(DRAG_EQUIPMENT, PLACE)) log_fail(fail_reason::BUY_NOT_PLACED);
                next = FIND_EQUIPMENT;
                break;
            case util_quest_guide::guide_step::BUY:
                if (is_at(FIND_BUY_BTN, CLICK_BUY_BTN)) log_fail(fail_reason::BUY_CANCEL);
                next = FIND_BUY_BTN;
                break;
            case util_quest_guide::guide_step::NONE: break;
        }
        tutorial_mgr::instance().show(next);
    }
};

// Teaches the player to turn an item while holding it. Drag and rotation events drive the steps,
// and a drop without a turn starts the drag again with the retry text.
class tuto_equipment_rotation : public tuto_shop_lesson {
  public:
    explicit tuto_equipment_rotation(index in_index) : tuto_shop_lesson(in_index) {
        constexpr std::string_view ROTATE = "TUTO_EQUIPMENT_ROTATION_BTN";
        add_pause(DELAY_START_SEC, [] { set_guide_msg("TUTO_EQUIPMENT_ROTATION_START"); });
        add_step([this] { return set_drag_msg() && find(command::FIND_INVEN_EQUIPMENT); });
        add_step([this] { return set_drag_msg() && set_mask_and_guide(); });
        add_guided(ROTATE, [this] { return find(command::FIND_BTN_INVEN_ROTATION); });
        add_guided(ROTATE, [this] { return set_mask_and_guide(); });
        add_guided("TUTO_EQUIPMENT_ROTATION_PLACE", [] { return set_mask_all_area(); });

        on(inventory_mgr::instance().drag.event_drag_set, &tuto_equipment_rotation::onDragSet);
        // A second finger or a right click can turn the item in the frame in which it is lifted.
        on(inventory_mgr::instance().event_rotation_done, [this] {
            // A turn at any step from 2 to 4 makes the rest of the pointing needless, so the
            // lesson jumps to PLACE. Further turns at PLACE change nothing.
            if (is_at(DRAG_EQUIPMENT, CLICK_BTN_ROTATION)) tutorial_mgr::instance().show(PLACE);
        });
    }

  private:
    enum step { START, FIND_EQUIPMENT, DRAG_EQUIPMENT, FIND_BTN_ROTATION, CLICK_BTN_ROTATION, PLACE };

    bool set_drag_msg() const {
        return set_guide_msg(did_rollback_ ? "TUTO_EQUIPMENT_ROTATION_RETRY"
                                           : "TUTO_EQUIPMENT_ROTATION_DRAG");
    }

    void onDragSet(bool in_is_dragging) {
        // A lift counts only at step 2 and moves on to the rotation button. A drop counts as
        // success only at step 5, which a turn leads to, and next_step then runs past the last
        // step. A drop at steps 2 to 4 means the item was not turned, so it is logged and the
        // lesson returns to step 1.
        if (current_step() == (in_is_dragging ? DRAG_EQUIPMENT : PLACE)) {
            next_step();
        } else if (!in_is_dragging && is_at(DRAG_EQUIPMENT, CLICK_BTN_ROTATION)) {
            did_rollback_ = true;
            log_fail(fail_reason::ROTATION_DROP_WITHOUT_ROTATE);
            tutorial_mgr::instance().show(FIND_EQUIPMENT);
        }
    }

    // Stays set once a drop has failed, so the retry text is used for the rest of the lesson.
    bool did_rollback_ = false;
};

// Teaches merging a pair: buy the twin, lift one item and drop it on the other. The steps share
// target_, the pair they all point at.
class tuto_equipment_compose : public tuto_shop_lesson {
  public:
    explicit tuto_equipment_compose(index in_index) : tuto_shop_lesson(in_index) {
        constexpr std::string_view BUY = "TUTO_EQUIPMENT_COMPOSE_BUY", DROP = "TUTO_EQUIPMENT_COMPOSE_DROP";
        add_pause(DELAY_START_SEC, [] {
            refresh_shop_buttons();
            set_guide_msg("TUTO_EQUIPMENT_COMPOSE_START");
        });
        add_guided(BUY, [this] {
            // No pair means nothing to point at, so the step fails. A pair that is already
            // complete jumps from step 1 to step 3, which is also how the lesson moves on after
            // the purchase.
            if (!refresh_target()) return false;
            if (target_->is_pair_ready) return tutorial_mgr::instance().show(FIND_EQUIPMENT_SRC);
            return find(command::FIND_SHOP_BUY_BTN_COMPOSE, {*target_});
        });
        add_guided(BUY, [this] { return set_mask_and_guide(); });
        add_step([this] {
            return set_drag_msg() && refresh_target() &&
                   find(command::FIND_INVEN_EQUIPMENT_COMPOSE_SRC, {*target_});
        });
        add_step([this] { return set_drag_msg() && set_mask_and_guide(); });
        // Uses the target as it stands: the item in the player's hand belongs to that pair, and a
        // new search could choose another one.
        add_guided(
            DROP, [this] { return target_ && find(command::FIND_INVEN_EQUIPMENT_COMPOSE_DEST, {*target_}); });
        add_guided(DROP, [this] { return set_guide_only(); });

        reserve_next_after_purchase(FIND_BUY_BTN, CLICK_BUY_BTN);
        on(inventory_mgr::instance().drag.event_drag_set, [this](bool in_is_dragging) {
            if (in_is_dragging && current_step() == DRAG_EQUIPMENT_SRC) next_step();
            if (!in_is_dragging && is_at(DRAG_EQUIPMENT_SRC, DROP_ON_DEST)) reserve_next();
        });
        // The merge itself ends the lesson, whichever step is on screen.
        on(inventory_mgr::instance().event_compose_succ,
           [](int, int) { tutorial_mgr::instance().show(END); });
    }

  private:
    enum step {
        START,
        FIND_BUY_BTN,
        CLICK_BUY_BTN,
        FIND_EQUIPMENT_SRC,
        DRAG_EQUIPMENT_SRC,
        FIND_EQUIPMENT_DEST,
        DROP_ON_DEST,
        END
    };

    // The shop hides its refresh button during this lesson.
    static void refresh_shop_buttons() { shop_equipment_mgr::instance().event_coin_refresh.raise(); }

    bool set_drag_msg() const {
        return set_guide_msg(did_rollback_ ? "TUTO_EQUIPMENT_COMPOSE_RETRY" : "TUTO_EQUIPMENT_COMPOSE_DRAG");
    }

    // Keeps the present pair while it is alive, so that successive steps point at the same items,
    // and searches only when there is none or it is gone. False means that no pair was found.
    bool refresh_target() {
        if (!target_ || !util_compose_guide::is_target_alive(*target_))
            target_ = util_compose_guide::find_target_current();
        return target_.has_value();
    }

    void onReserveNext() override {
        // Comes before the step tests, because both retries need a pair to point at; without one
        // the lesson ends.
        if (!refresh_target()) {
            log_fail(fail_reason::COMPOSE_TARGET_LOST);
            tutorial_mgr::instance().show(END);
        } else if (is_at(FIND_BUY_BTN, CLICK_BUY_BTN)) {
            // A living target would be kept with its old is_pair_ready. Emptying it makes step 1
            // search again: a complete pair leads to step 3, an incomplete one back to the buy
            // button.
            target_.reset();  // which shows whether the twin was bought: a slipping finger only drags it
            tutorial_mgr::instance().show(FIND_BUY_BTN);
        } else if (is_at(DRAG_EQUIPMENT_SRC, DROP_ON_DEST)) {
            did_rollback_ = true;
            log_fail(fail_reason::COMPOSE_WRONG_DROP);
            tutorial_mgr::instance().show(FIND_EQUIPMENT_SRC);
        }
    }

    // Empty until the first search and after a reset, so a step must call refresh_target or test
    // it before reading it.
    std::optional<util_compose_guide::target> target_;
    bool did_rollback_ = false;
};

}  // namespace

REGISTER_TUTORIAL(SHOP_INVEN, tuto_shop_inven);
REGISTER_TUTORIAL(SHOP_BUY_EQUIP, tuto_shop_buy_equip);
REGISTER_TUTORIAL(EQUIPMENT_ROTATION, tuto_equipment_rotation);
REGISTER_TUTORIAL(EQUIPMENT_COMPOSE, tuto_equipment_compose);

}  // namespace ns_tutorial
