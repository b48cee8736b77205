// The stamp board, and the popup that announces a new stamp.
#include "engine/base/format_text.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/button.h"
#include "game/app/game_connect_mgr.h"
#include "game/app/game_enum.h"
#include "game/battle/abilities/cooltime/reset_cooltime_mgr.h"
#include "game/commerce/ads/ad_info_mgr.h"
#include "game/commerce/ads/ad_mgr.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/core/time/time_mgr.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/ui/buttons/btn_highlight.h"
#include "game/ui/popups/popup_reserve_mgr.h"
#include "game/ui/popups/timed_close_popup.h"

namespace ns_ad {

namespace {

// The count comes as text, so that the board can pass a plain number and the popup an emphasized
// one.
std::string str_stamps_today(std::string_view in_count) {
    return format_text(lang_mgr::instance().get_text("AD_STAMP_DAILY"), in_count,
                       ad_mgr::AD_STAMP_COUNT_DAILY);
}

}  // namespace

// One cell of the board: its number, a stamp, or the reward in the last one.
class list_ad_stamp : public component {
  public:
    void bind(binder& b) override {
        b.part("obj_normal", txt_count_);
        b.part("obj_get", obj_get_);
        b.part("obj_reward", obj_reward_);
        b.part("img_pic", img_pic_);
        b.part("txt_value", txt_value_);
    }

    // Numbers start at 1, and cell n is stamped once stamp_count() reaches n. With 3 stamps, cells
    // 1 to 3 show the stamp and cell 4 its number. The last cell shows the reward in both cases.
    void refresh(int in_number) {
        const bool is_reward = in_number == ad_mgr::AD_STAMP_COUNT_MAX;
        const bool is_stamped = ad_info_mgr::instance().stamp_count() >= in_number;
        set_visible_obj(txt_count_, !is_reward && !is_stamped);
        set_visible_obj(obj_get_, !is_reward && is_stamped);
        set_visible_obj(obj_reward_, is_reward);
        set_text(txt_count_, str_num(in_number));
        // Only the last cell fills the picture and the value, and only if the layout has the
        // reward part.
        if (!is_reward || !obj_reward_) return;
        set_img(img_pic_, ns_reward::reward_mgr::instance().get_pic(ad_mgr::get_stamp_reward()));
        set_text(txt_value_, ad_mgr::get_stamp_reward().str_value());
        obj_reward_->set_enable(ad_mgr::instance().is_stamp_reward_one_left());
    }

  private:
    ref<label> txt_count_, txt_value_;
    ref<node> obj_get_;
    ref<btn_highlight> obj_reward_;
    ref<picture> img_pic_;
};

namespace stamp {

// A full board pays out as soon as it is opened.
class ad_stamp : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("txt_time", txt_time_);
        b.part("txt_daily", txt_daily_);
        b.part("btn_take", btn_take_);
        b.rows("cell", template_item_);
        b.action("onTakeClick", &ad_stamp::onTakeClick);
    }

    // The cells are made once; refresh() later renews only their content.
    void init() override {
        for (int i = 0; i < ad_mgr::AD_STAMP_COUNT_MAX; ++i)
            items_.push_back(template_item_.make<list_ad_stamp>());
    }

    void listen() override {
        // The clock's tick renews the countdown text alone, while the stamp events below redraw
        // the whole board.
        on(reset_daily_cooltime_mgr::instance().event_cooltime_refresh, &ad_stamp::set_text_time);
        on(ad_mgr::instance().event_stamp_refresh, &ad_stamp::refresh);
        on(ad_mgr::instance().event_stamp_daily_refresh, &ad_stamp::refresh);
    }

    bool set_info(const args&) override {
        // Comes before refresh(), so that the cells and the button are drawn from the state after
        // the payout.
        if (ad_mgr::instance().is_stamp_reward_take_enable()) ad_mgr::instance().take_stamp_reward();
        game_connect_mgr::instance().reset_daily_refresh(false);  // a scene change stops the countdown
        set_text_time();
        refresh();
        return true;
    }

  private:
    void refresh() {
        set_text(txt_daily_, str_stamps_today(str_num(ad_info_mgr::instance().stamp_count_daily())));
        // Counts from 1, as list_ad_stamp::refresh expects, with the cells in the order in which
        // init() made them.
        for (int number = 1; const auto& item : items_) {
            if (item) item->refresh(number++);
        }
        const bool is_full = ad_mgr::instance().is_stamp_reward_take_enable();
        // The rest concerns the button alone, so a layout without one ends here with its cells
        // already drawn.
        if (!btn_take_) return;
        btn_take_->set_gray(!is_full);
        // The highlight is optional too; without one, the button still turns gray while the board
        // is not full.
        if (auto* highlight = btn_take_->body().get<btn_highlight>()) highlight->set_enable(is_full);
    }

    void set_text_time() {
        const int remaining = reset_daily_cooltime_mgr::instance().cooltime_remain_sec_view();
        set_text(txt_time_,
                 ns_time::time_mgr::str_time(ns_time::time_enum::type::NUM, remaining, "AD_RESET_HELP"));
    }

    // Does not redraw by itself. The board follows the stamp events to which listen() subscribes.
    void onTakeClick() { ad_mgr::instance().take_stamp_reward(); }

    ref<label> txt_time_, txt_daily_;
    ref<button> btn_take_;
    row_maker template_item_;
    std::vector<ref<list_ad_stamp>> items_;
};

}  // namespace stamp

namespace stamp_get {

// The board opens after this popup when the stamp has filled it.
class stamp_get_popup : public ns_popup::timed_close_popup {
  public:
    stamp_get_popup() : timed_close_popup(game_enum::CLOSE_ENABLE_TIME_SHORT) {}

    void bind(binder& b) override {
        timed_close_popup::bind(b);
        b.part("txt_help", txt_help_);
    }

    bool set_info(const args&) override {
        const auto& info = ad_info_mgr::instance();
        // Keeps the shown count within the board: -1 would read as 0, and a count above the
        // maximum as the maximum.
        const int stamps = std::clamp(info.stamp_count(), 0, ad_mgr::AD_STAMP_COUNT_MAX);
        // The first line holds the description with the stamps out of the maximum, the second the
        // stamps of today.
        set_text(txt_help_,
                 format_text("{0} ({1}/{2})\n{3}", lang_mgr::instance().get_text("AD_STAMP_DESC_1"),
                             str_emphasis(stamps), ad_mgr::AD_STAMP_COUNT_MAX,
                             str_stamps_today(str_emphasis(info.stamp_count_daily()))));
        // Only reserves the board. Opening it is what takes the reward, in ad_stamp::set_info, so
        // nothing is paid here.
        if (ad_mgr::instance().is_stamp_reward_take_enable())
            ns_popup::popup_reserve_mgr::instance().add_data(ns_popup::reserve_data_ad_stamp());
        return true;
    }

  private:
    ref<label> txt_help_;
};

}  // namespace stamp_get

}  // namespace ns_ad

// These classes are defined only in this source file, so their registration has to stand here,
// after the definitions.
REGISTER_COMPONENT(ns_ad::list_ad_stamp);
REGISTER_COMPONENT(ns_ad::stamp::ad_stamp);
REGISTER_COMPONENT(ns_ad::stamp_get::stamp_get_popup);
