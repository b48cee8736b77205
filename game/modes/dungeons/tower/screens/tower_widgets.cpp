// The tower's small widgets. Only templates name these classes.
#include "engine/base/format_text.h"
#include "engine/motion/tween.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/gauge.h"
#include "game/battle/units/unit_mgr.h"
#include "game/commerce/shops/shop_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/soldiers/party/screens/party_buttons.h"
#include "game/modes/dungeons/tower/dungeon_vell_info_mgr.h"
#include "game/modes/dungeons/tower/dungeon_vell_mgr.h"
#include "game/modes/dungeons/tower/util_recover.h"
#include "game/ui/alarms/alarm_checker_abstract.h"
#include "game/ui/notices/notice_mgr.h"

namespace ns_dungeon_vell {

// The level of the shop before each try.
class lv_gauge_vell : public component {
  public:
    void bind(binder& b) override {
        b.part("gauge", gauge_);
        b.part("txt_lv", txt_lv_);
        b.action("onHelpClick", &lv_gauge_vell::onHelpClick);
    }

    void listen() override {
        // Covers a level that changes while the gauge is on screen; became_active covers one that
        // changed while it was hidden.
        on(dungeon_vell_mgr::instance().event_shop_gauge_refresh, &lv_gauge_vell::refresh);
    }
    void became_active() override { refresh(); }
    // Completing the punch puts the label at its end state, so hiding the widget midway can't
    // leave it enlarged.
    void became_inactive() override { tween::complete(txt_lv_); }

  private:
    static constexpr float ANI_LV_UP_SCALE = 0.3f, ANI_LV_UP_SEC = 0.4f;

    void refresh() {
        constexpr int MIN = dungeon_vell_enum::SHOP_LEVEL_MIN, MAX = dungeon_vell_enum::SHOP_LEVEL_MAX;
        const int level = dungeon_vell_info_mgr::instance().shop_level();
        // Punches only on a rise from a level already shown. Going from 3 to 4 does, while the
        // first display, with lv_displayed_ at -1, and a drop back to 1 in a new season do not.
        if (lv_displayed_ > 0 && level > lv_displayed_) tween::punch(txt_lv_, ANI_LV_UP_SCALE, ANI_LV_UP_SEC);
        lv_displayed_ = level;
        set_text(txt_lv_, ns_unit::unit_mgr::str_lv(level));
        // The bar counts from the lowest level, the text from 0. With levels 1 to 7, level 1 is an
        // empty bar reading 1/7, and level 4 fills 3 of 6 parts and reads 4/7.
        gauge_->set_value(level - MIN, MAX - MIN);
        gauge_->set_text(level == MAX ? lang_mgr::instance().get_text("LV_MAX_BRIEF")
                                      : format_text("{}/{}", level, MAX));
    }

    void onHelpClick() {
        ns_notice::notice_mgr::instance().show_tooltip(this,
                                                       lang_mgr::instance().get_text("LV_GAUGE_VELL_HELP"));
    }

    ref<gauge> gauge_;
    ref<label> txt_lv_;
    // Kept while the widget is inactive, so a level gained meanwhile is still punched on the next
    // activation.
    int lv_displayed_ = -1;
};

// Goes through the manager, whose picker leaves out soldiers who have already fought.
class btn_party_auto : public ns_party::btn_party_auto_abstract {
    bool do_party_equip_auto() override { return dungeon_vell_mgr::instance().do_party_equip_auto(); }
};

// Opens the shop that takes essence.
class btn_shop : public component {
  public:
    void bind(binder& b) override { b.action("onClick", &btn_shop::onClick); }

  private:
    void onClick() { ns_shop::shop_mgr::instance().show_shop_all(ns_shop::shop_enum::category::VELL_SHOP); }
};

// Lit while soldiers rest and today's free recovery is unused.
class alarm_checker_dungeon_vell_recover : public ns_alarm::alarm_checker_abstract {
  public:
    void listen() override {
        // Passes the tower's event on as the alarm's own, so the light is worked out anew when
        // soldiers are used or recovered.
        on(dungeon_vell_mgr::instance().event_recover_refresh, [this] { event_refresh.raise(); });
    }

    ns_alarm::alarm_enum::type alarm_type() const override {
        // The unlock check is silent, because an alarm is evaluated without a click and must not
        // raise a notice. All three conditions have to hold: a free recovery with nobody to bring
        // back stays dark.
        const bool is_lit = dungeon_vell_mgr::instance().check_unlock(false) &&
                            util_recover::is_recover_free_enable() && util_recover::is_recover_needed();
        return is_lit ? ns_alarm::alarm_enum::type::NORMAL : ns_alarm::alarm_enum::type::NONE;
    }
};

}  // namespace ns_dungeon_vell

REGISTER_COMPONENT(ns_dungeon_vell::lv_gauge_vell);
REGISTER_COMPONENT(ns_dungeon_vell::btn_party_auto);
REGISTER_COMPONENT(ns_dungeon_vell::btn_shop);
REGISTER_COMPONENT(ns_dungeon_vell::alarm_checker_dungeon_vell_recover);
