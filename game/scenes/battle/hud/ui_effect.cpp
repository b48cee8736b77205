// Screen effects and captions of battle HUDs. Only templates name these classes.
#include "engine/base/routine.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "engine/scene/rows.h"
#include "engine/text/label.h"
#include "game/app/game_event_mgr.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"

namespace ns_scene_ingame {

// An effect that asks to be removed after `duration` real seconds, whatever the game's speed.
class ui_effect : public component {
  public:
    void bind(binder& b) override { b.value("duration", duration_); }
    void became_active() override { start(hide_later()); }

  protected:
    virtual void dispatch_hide() = 0;

  private:
    routine hide_later() {
        co_await real_seconds(duration_);
        dispatch_hide();
    }

    float duration_ = 3;
};

class effect_hp_low : public ui_effect {
    void dispatch_hide() override { game_event_mgr::instance().event_effect_hp_low_visible.raise(false); }
};

class boss_mid_alert : public ui_effect {
    void dispatch_hide() override {
        game_event_mgr::instance().event_effect_boss_mid_alert_visible.raise(false);
    }
};

// A change of the team's damage per second: the new value and the difference.
class dps_change : public ui_effect {
  public:
    void bind(binder& b) override {
        ui_effect::bind(b);
        b.part("txt_value", txt_value_);
        b.part("txt_value_diff", txt_value_diff_);
    }

    void set_info(std::string_view in_value, std::string_view in_value_diff) {
        set_visible_obj(txt_value_, set_text(txt_value_, in_value) && !in_value.empty());
        set_visible_obj(txt_value_diff_, set_text(txt_value_diff_, in_value_diff) && !in_value_diff.empty());
    }

  private:
    void dispatch_hide() override {
        game_event_mgr::instance().event_effect_dps_change_visible.raise(false, {}, {});
    }

    ref<label> txt_value_, txt_value_diff_;
};

// Places the red flash of a trap, one at a time.
class ui_effect_list : public component {
  public:
    void bind(binder& b) override { b.rows("hp_low", template_hp_low_); }

    void listen() override {
        auto& game = game_event_mgr::instance();
        on(game.event_reset_ingame_info, [this](bool) { dispose(game_obj_hp_low_); });
        on(game.event_effect_hp_low_visible, [this](bool in_is_visible) {
            if (!in_is_visible)
                dispose(game_obj_hp_low_);
            else if (!game_obj_hp_low_)
                game_obj_hp_low_ = template_hp_low_.make();
        });
    }

  private:
    row_maker template_hp_low_;
    ref<node> game_obj_hp_low_;
};

// Writes the result of an arena round into its part "txt_desc".
class result_caption : public component {
  public:
    void bind(binder& b) override { b.part("txt_desc", txt_desc_); }

    void init() override {
        const auto& texts = lang_mgr::instance();
        set_text(txt_desc_, format_text(texts.get_text("PVP_RESULT"), texts.get_text(result_key())));
    }

  protected:
    virtual std::string_view result_key() const = 0;

  private:
    ref<label> txt_desc_;
};

class win : public result_caption {
    std::string_view result_key() const override { return "WIN2"; }
};

class lose : public result_caption {
    std::string_view result_key() const override { return "LOSE2"; }
};

}  // namespace ns_scene_ingame

REGISTER_COMPONENT(ns_scene_ingame::effect_hp_low);
REGISTER_COMPONENT(ns_scene_ingame::boss_mid_alert);
REGISTER_COMPONENT(ns_scene_ingame::dps_change);
REGISTER_COMPONENT(ns_scene_ingame::ui_effect_list);
REGISTER_COMPONENT(ns_scene_ingame::win);
REGISTER_COMPONENT(ns_scene_ingame::lose);
