#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/ui/popups/popup.h"

namespace ns_stage::food_help {

// Offers food for an ad. The ad's reward, stage_mgr::take_ad_food, closes it.
class stage_food_help : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("txt_desc", txt_desc_);
        b.action("onActionClick", &stage_food_help::onActionClick);
    }

    // It opens by itself, under the taps of a player who walks on.
    void init() override { set_is_hide_when_click_dark_layer(false); }

    bool set_info(const args&) override {
        const std::string food = str_num(stage_mgr::instance().calc_food_help_value());
        return set_text(txt_desc_, format_text(lang_mgr::instance().get_text("FOOD_HELP_DESC"), food));
    }

  private:
    void onActionClick() {
        if (did_click()) return;
        ns_ad::ad_mgr::instance().check_show_ad(ns_ad::ad_enum::index::STAGE_FOOD_HELP, -1, -1, true);
    }

    ref<label> txt_desc_;
};
REGISTER_COMPONENT(ns_stage::food_help::stage_food_help);

}  // namespace ns_stage::food_help
