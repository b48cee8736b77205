/*
 * Shows one package effect in a popup and starts its purchase. set_info picks the effect and draws
 * it, and purchase events draw it again while type_ stays the same. Texts, icon, price and state
 * all come from package_effect_mgr, so the popup keeps nothing but the type.
 */
#include "engine/base/format_text.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "game/commerce/offers/package_effect_mgr.h"
#include "game/commerce/purchases/iap_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/ui/popups/popup.h"

namespace ns_iap::package_effect_detail {

// One package effect with its price and state. Opened with the effect's type.
class package_effect_detail_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("img_icon", img_icon_);
        b.part("txt_name", txt_name_);
        b.part("txt_desc", txt_desc_);
        b.part("btn_yes", btn_yes_);
        b.action("onYesClick", &package_effect_detail_popup::onYesClick);
    }
    void init() override { set_is_hide_when_click_dark_layer(false); }

    void listen() override {
        // Each of these events can change the price or the state on display, so each leads to a
        // full redraw.
        on(iap_mgr::instance().event_refresh, &package_effect_detail_popup::refresh);
        on(iap_mgr::instance().event_buy_succ, &package_effect_detail_popup::refresh);
        on(iap_mgr::instance().event_plugin_init_succ, &package_effect_detail_popup::refresh);
    }

    bool set_info(const args& in_args) override {
        // type_ must be set before refresh, which reads it for every lookup. Without a usable
        // first argument the type falls back to AD_FREE. The result tells whether the effect has
        // data.
        type_ = convert_to_type(in_args, 0, package_effect_enum::type::AD_FREE);
        refresh();
        return package_effect_mgr::instance().get_data(type_);
    }

  private:
    void refresh() {
        const auto& effects = package_effect_mgr::instance();
        const auto& lang = lang_mgr::instance();
        const package_effect_state state = effects.get_state(type_);
        std::string text = effects.str_desc(type_);
        // An empty cost or state text drops its whole line, so no label is left without a value.
        if (const std::string cost = effects.str_cost(type_); !cost.empty())
            text += "\n\n" + format_text(lang.get_text("PACKAGE_EFFECT_PRICE"), cost);
        if (const std::string status = effects.str_state(state); !status.empty())
            text += "\n" + format_text(lang.get_text("PACKAGE_EFFECT_STATE"), status);
        set_img(img_icon_, effects.get_icon(type_));
        set_text(txt_name_, effects.str_name(type_));
        set_text(txt_desc_, text);
        if (!btn_yes_) return;
        btn_yes_->set_text(effects.str_btn(type_, state));
        btn_yes_->set_gray(!state.is_action_enable());
    }

    void onYesClick() {
        auto& effects = package_effect_mgr::instance();
        hide();
        // The state is read again here, because the button's look dates from the last refresh.
        if (effects.get_state(type_).is_action_enable()) effects.buy(type_);
    }

    ref<picture> img_icon_;
    ref<label> txt_name_, txt_desc_;
    ref<button> btn_yes_;
    package_effect_enum::type type_ = package_effect_enum::type::NONE;
};

}  // namespace ns_iap::package_effect_detail

REGISTER_COMPONENT(ns_iap::package_effect_detail::package_effect_detail_popup);
