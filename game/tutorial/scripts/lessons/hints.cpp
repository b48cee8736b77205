// One-screen hints: each points at one element and waits for a tap.
#include "game/backpack/model/shop/shop_equipment_mgr.h"
#include "game/tutorial/scripts/tuto_type_abstract.h"
#include "game/tutorial/scripts/tuto_type_factory.h"

namespace ns_tutorial {

using ns_shop_equipment::shop_equipment_mgr;

namespace {

// Shared script of the hints: a pause, a search, then the mark with its message. The steps added
// in the constructor line up with the step enum, START 0, FIND 1 and SHOW 2, so a step added or
// moved there needs the same change in the enum, or close() tests the wrong one.
class tuto_hint_abstract : public tuto_type_abstract {
  public:
    bool is_skip_enable() const override { return false; }
    // Turns the outline off without asking which marker was used; for HAND it was never turned on.
    void dispose() override { tutorial_mgr::instance().event_focus_outline_enable.raise(false); }

  protected:
    enum class marker { OUTLINE, HAND };
    struct hint {
        command find_state;
        std::string_view lang_index;
        marker marked_by = marker::OUTLINE;
        tutorial_enum::talk_dir talk_dir = tutorial_enum::talk_dir::TOP;
        float delay_start_sec = 0.5f;
    };

    tuto_hint_abstract(index in_index, const hint& in_hint) : tuto_type_abstract(in_index) {
        add_pause(in_hint.delay_start_sec);
        // The copy capture takes the whole hint, since the caller's temporary is gone when the
        // step runs. Its lang_index is only a view, so it must point to lasting text such as a
        // literal.
        add_step([=, this] { return find(in_hint.find_state); });
        add_step([=, this] {
            auto& tutorials = tutorial_mgr::instance();
            tutorials.event_focus_outline_enable.raise(in_hint.marked_by == marker::OUTLINE);
            // If the element cannot be marked, the step fails before any message appears or taps
            // are let through.
            if (!(in_hint.marked_by == marker::HAND ? set_mask_and_guide() : set_mask_info_using_data()))
                return false;
            set_guide_msg(in_hint.lang_index, in_hint.talk_dir);
            return tutorials.event_mask_touch_enable.raise(tutorial_enum::mask_touch_type::ALL);
        });
    }

    void close() {
        // Lets the use of the element itself finish the hint. Events outside SHOW are ignored: a
        // shop refresh during the 0.5-second pause leaves the hint at START, and it still goes on
        // to look for its target.
        if (current_step() == SHOW) tutorial_mgr::instance().show(END);
    }

  private:
    enum step { START, FIND, SHOW, END };
};

class tuto_hint_food : public tuto_hint_abstract {
  public:
    explicit tuto_hint_food(index in_index)
        : tuto_hint_abstract(in_index, {.find_state = command::FIND_HUD_FOOD,
                                        .lang_index = "TUTO_HINT_FOOD",
                                        .talk_dir = tutorial_enum::talk_dir::MID,
                                        .delay_start_sec = 0.3f}) {}
};

class tuto_hint_shop_lock : public tuto_hint_abstract {
  public:
    explicit tuto_hint_shop_lock(index in_index)
        : tuto_hint_abstract(in_index, {command::FIND_SHOP_LOCK_TARGET, "TUTO_HINT_SHOP_LOCK"}) {
        // A refresh closes the hint as well as a lock change, because it can alter the shelf under
        // the outline.
        on(shop_equipment_mgr::instance().event_lock_change, &tuto_hint_shop_lock::close);
        on(shop_equipment_mgr::instance().event_refresh, &tuto_hint_shop_lock::close);
    }
};

class tuto_hint_shop_refresh : public tuto_hint_abstract {
  public:
    explicit tuto_hint_shop_refresh(index in_index)
        : tuto_hint_abstract(in_index,
                             {command::FIND_SHOP_BTN_REFRESH, "TUTO_HINT_SHOP_REFRESH", marker::HAND}) {
        on(shop_equipment_mgr::instance().event_refresh, &tuto_hint_shop_refresh::close);
    }
};

}  // namespace

REGISTER_TUTORIAL(HINT_FOOD, tuto_hint_food);
REGISTER_TUTORIAL(HINT_SHOP_LOCK, tuto_hint_shop_lock);
REGISTER_TUTORIAL(HINT_SHOP_REFRESH, tuto_hint_shop_refresh);

}  // namespace ns_tutorial
