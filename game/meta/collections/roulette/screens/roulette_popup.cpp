/*
 * Shows one wheel at a time under a title and optional tabs, and marks the tabs whose wheel can be
 * spun. Opening and tapping a tab both go through set_part, which switches the tab, the title and
 * the visible wheel together. The popup shares the spin flag of roulette_mgr: it clears it on
 * opening and closing, and ignores tabs while it is set.
 */
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/core/node_helpers.h"
#include "game/meta/collections/roulette/roulette_mgr.h"
#include "game/meta/collections/roulette/screens/wheel_main.h"
#include "game/ui/alarms/alarm.h"
#include "game/ui/popups/popup.h"
#include "game/ui/tabs/part_base.h"

namespace ns_roulette::popup {

// The lucky wheel, and the golden one behind a second tab. It opens with the first, whichever it is asked
// for. The tabs show once both wheels are open.
class roulette_popup : public ns_popup::popup {
  public:
    using type = roulette_enum::type;

    void bind(binder& b) override {
        popup::bind(b);
        b.part("title", txt_title_);
        b.part("tab_list", transform_tab_list_);
        b.parts("wheel_main", wheels_);
    }

    void init() override {
        // The callback keeps its own copy of the wheel, since the loop variable is gone by the
        // time a tab is tapped.
        for (const auto& [wheel, tab] : {std::pair{type::TYPE_1, "tab1"}, {type::TYPE_2, "tab2"}})
            tabs_.add_tab(
                wheel, transform_tab_list_.get(), tab, *this, [=, this] { onTabClick(wheel); },
                roulette_mgr::instance().str_name(wheel));
    }

    bool set_info(const args&) override {
        set_is_hide_when_click_dark_layer(false);
        // A flag left over from an earlier spin would block both the tabs and do_spin.
        roulette_mgr::instance().reset_spin_ing();
        set_visible_obj(transform_tab_list_, roulette_enum::is_open(type::TYPE_2));
        set_part(type::TYPE_1);
        return true;
    }

  private:
    bool hide_internal() override {
        // Closing may stop the wheel before it clears the flag itself. The prize isn't lost, as
        // the wheel shows it on becoming inactive.
        roulette_mgr::instance().reset_spin_ing();
        return popup::hide_internal();
    }

    void set_part(type in_type) {
        tabs_.set_type(in_type);
        set_text(txt_title_, roulette_mgr::instance().str_name(in_type));
        for (const auto& each : wheels_) set_visible_obj(each, false);
        // The enum value is the position: TYPE_1 is 0 and TYPE_2 is 1, so the scene must list its
        // wheels in that order. NONE is -1 and must not get here.
        const auto& shown = wheels_[static_cast<int>(in_type)];
        set_visible_obj(shown, true);
        shown->set_info(in_type);
    }

    // A turning wheel stays in view until it has shown its prize.
    void onTabClick(type in_type) {
        if (!roulette_mgr::instance().is_spin_ing()) set_part(in_type);
    }

    ref<label> txt_title_;
    ref<node> transform_tab_list_;
    std::vector<ref<wheel_main>> wheels_;
    part_base<type> tabs_;
};

// On the tab of a wheel that can be spun.
//
//     <alarm component="ns_roulette::popup::tab_alarm_roulette" wheel="1"/>    the second wheel's
class tab_alarm_roulette : public ns_alarm::alarm {
  public:
    void bind(binder& b) override {
        alarm::bind(b);
        int wheel = -1;
        // The attribute is the enum value, so 0 means the first wheel and 1 the second. Without it
        // the type stays NONE, for which spin_enable is false, and no dot appears.
        if (b.value("wheel", wheel)) type_ = static_cast<roulette_enum::type>(wheel);
    }

    // These events cover what spin_enable looks at, the free spin and the ad, and also the end of
    // a spin.
    void listen() override {
        auto& roulette = roulette_mgr::instance();
        on(roulette.event_free_refresh, [this](auto) { refresh(); });
        on(roulette.event_spin_complete, [this] { refresh(); });
        on(ns_ad::ad_mgr::instance().event_refresh, [this](auto&&...) { refresh(); });
    }

    ns_alarm::alarm_enum::type alarm_type() const override {
        return roulette_mgr::instance().spin_enable(type_) ? ns_alarm::alarm_enum::type::REWARD
                                                           : ns_alarm::alarm_enum::type::NONE;
    }

  private:
    roulette_enum::type type_ = roulette_enum::type::NONE;
};

}  // namespace ns_roulette::popup

REGISTER_COMPONENT(ns_roulette::popup::roulette_popup);
REGISTER_COMPONENT(ns_roulette::popup::tab_alarm_roulette);
