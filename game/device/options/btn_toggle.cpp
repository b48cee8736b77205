/*
 * Implements the common behaviour of the option switches and the four switches themselves. A
 * change of the toggle leads to do_toggle, which sets the value in game_info_mgr or opens a popup,
 * and then to refresh, which shows is_on() again. The stored setting thus decides what is
 * displayed, not the toggle, and the event of each setting leads to the same refresh.
 */
#include "game/device/options/btn_toggle.h"

#include "engine/scene/component_kind.h"
#include "engine/scene/node.h"
#include "engine/ui/toggle.h"
#include "game/app/game_event_mgr.h"
#include "game/app/game_info_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/ui/popups/popup_index.h"
#include "game/ui/popups/popup_mgr.h"

namespace ns_option {

void btn_toggle::listen() {
    on(event_refresh(), &btn_toggle::refresh);
    if (auto* shown = body().get<toggle>())
        on(shown->event_change, [this](bool) {
            // The toggle's own new state is ignored. The refresh afterwards matters where
            // do_toggle only opens a popup: the setting is still off then, so the switch goes back
            // to off until the player has agreed.
            do_toggle();
            refresh();
        });
}

void btn_toggle::refresh() {
    if (auto* shown = body().get<toggle>()) shown->show_on(is_on());
}

class btn_effect : public btn_toggle {
    bool is_on() const override { return game_info_mgr::instance().use_effect(); }
    void do_toggle() override { game_info_mgr::instance().set_use_effect(!is_on()); }
    event<>& event_refresh() const override { return game_event_mgr::instance().event_effect_use_refresh; }
};

class btn_damage : public btn_toggle {
    bool is_on() const override { return game_info_mgr::instance().use_damage(); }
    void do_toggle() override { game_info_mgr::instance().set_use_damage(!is_on()); }
    event<>& event_refresh() const override { return game_event_mgr::instance().event_damage_use_refresh; }
};

class btn_speclow : public btn_toggle {
    bool is_on() const override { return game_info_mgr::instance().use_low_spec(); }
    void do_toggle() override {
        // Turning it off needs no question. Turning it on is left to the popup's callback, so
        // is_on() stays false if the player declines.
        if (is_on()) return game_info_mgr::instance().set_use_low_spec(false);
        auto& texts = lang_mgr::instance();
        ns_popup::popup_mgr::instance().show_common_confirm_popup(
            texts.get_text("OPTION_LOW_SPEC"), texts.get_text("LOW_SPEC_CONFIRM"), *this,
            [] { game_info_mgr::instance().set_use_low_spec(true); }, texts.get_text("CONFIRM"));
    }
    event<>& event_refresh() const override { return game_event_mgr::instance().event_low_spec_use_refresh; }
};

// Its popup turns it on, and can start it at once.
class btn_sleep_mode : public btn_toggle {
    bool is_on() const override { return game_info_mgr::instance().use_sleep_mode(); }
    void do_toggle() override {
        // Only switching off happens here.
        if (is_on()) return game_info_mgr::instance().set_use_sleep_mode(false);
        ns_popup::popup_mgr::instance().show(ns_popup::popup_enum::index::SLEEP_MODE_CONFIRM);
    }
    event<>& event_refresh() const override {
        return game_event_mgr::instance().event_sleep_mode_use_refresh;
    }
};

REGISTER_COMPONENT(ns_option::btn_effect);
REGISTER_COMPONENT(ns_option::btn_damage);
REGISTER_COMPONENT(ns_option::btn_speclow);
REGISTER_COMPONENT(ns_option::btn_sleep_mode);

}  // namespace ns_option
