/*
 * Shows the odds of a draw page as a list of rows. make_pages decides which pages can be reached
 * and in what order, and show_page builds the table for one of them, replaces the rows and sets
 * the arrows. page_current_ is a position in page_list_, not a page value, so it means something
 * only together with the current list. Changes of the odds or of the banner run the same steps
 * again while the popup is open.
 */
#include "engine/base/format_text.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/scroll_view.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/economy/gacha/pickup_soldier_mgr.h"
#include "game/economy/gacha/util_rate_table.h"
#include "game/economy/rewards/screens/fit_scroll.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/meta/soldiers/widgets/obj_grade.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/roster/soldiers/util_str.h"
#include "game/ui/custom_color_img.h"
#include "game/ui/popups/popup.h"

namespace ns_pick::rate {

// One row layout serves the different kinds of entry. The kind decides which parts are visible and
// how the grade field is read: as a jewel tier or as a soldier grade.
class pick_rate_row : public component {
  public:
    void bind(binder& b) override {
        b.part("img_jewel", img_jewel_);
        b.part("portrait", portrait_);
        b.part("img_soldier", img_soldier_);
        b.part("grade", obj_grade_);
        b.part("txt_label", txt_label_);
        b.part("txt_percent", txt_percent_);
    }

    void set_info(const pick_rate_row_data& in_row) {
        // Four decimals keep very small odds apart: with two, 0.0125 and 0.0101 would both read
        // 0.01.
        constexpr int PERCENT_DIGIT = 4;
        set_visible_obj(img_jewel_, in_row.kind == kind::JEWEL_TIER);
        if (in_row.kind == kind::JEWEL_TIER)
            set_img(img_jewel_, ns_jewel::jewel_mgr::instance().get_pic(static_cast<tier>(in_row.grade)));
        set_visible_obj(portrait_, in_row.kind == kind::SOLDIER);
        if (in_row.kind == kind::SOLDIER) {
            set_color(portrait_, in_row.grade);
            set_img(img_soldier_, soldier_mgr::instance().get_pic(in_row.soldier_index));
        }
        const bool has_grade = in_row.kind == kind::SOLDIER || in_row.kind == kind::SOLDIER_GRADE;
        // has_grade is tested first, so a jewel's tier never reaches the grade widget as if it
        // were a soldier grade.
        set_visible_obj(obj_grade_,
                        has_grade && obj_grade_->set_info(static_cast<soldier_mgr::grade>(in_row.grade)));
        set_text(txt_label_, str_label(in_row));
        set_text(txt_percent_,
                 str_percent_after_convert(in_row.percent, {.decimals = PERCENT_DIGIT, .is_ratio = false}));
    }

  private:
    using kind = pick_rate_enum::row_kind;
    using soldier_mgr = ns_unit::soldier::soldier_mgr;
    using tier = ns_jewel::jewel_enum::tier;

    static std::string str_label(const pick_rate_row_data& in_row) {
        const auto& lang = lang_mgr::instance();
        // Converted for each kind, but meaningful only in the two soldier cases below; for a jewel
        // the same number is a tier.
        const auto grade = static_cast<soldier_mgr::grade>(in_row.grade);
        switch (in_row.kind) {
            case kind::SOLDIER:
                return str_color(soldier_mgr::instance().str_name(in_row.soldier_index),
                                 soldier_mgr::get_grade_color(grade));
            case kind::SOLDIER_GRADE:
                return format_text(lang.get_text("PICK_RATE_ROW_SOLDIER"),
                                   ns_unit::soldier::util_str::str_grade(grade));
            case kind::SOLDIER_PICKUP: return lang.get_text("PICK_RATE_ROW_PICKUP");
            case kind::JEWEL_TIER:
                return format_text(lang.get_text("PICK_RATE_ROW_JEWEL"),
                                   ns_jewel::jewel_mgr::instance().str_tier(static_cast<tier>(in_row.grade)));
            // An unknown kind gets an empty label, and its percentage is still shown.
            default: return {};
        }
    }

    ref<picture> img_jewel_, img_soldier_;
    ref<custom_color_img> portrait_;
    ref<ns_soldier_ui::obj_grade> obj_grade_;
    ref<label> txt_label_, txt_percent_;
};

// The odds of a draw page, with arrows to the other soldier pages. Opened with the pick_enum::index.
class pick_rate_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("txt_category", txt_category_);
        b.part("arrow_prev", game_obj_arrow_prev_);
        b.part("arrow_next", game_obj_arrow_next_);
        b.part("scroll", scroll_);
        b.rows("row", prefab_row_);
        b.action("onCategoryPrevClick", &pick_rate_popup::onCategoryPrevClick);
        b.action("onCategoryNextClick", &pick_rate_popup::onCategoryNextClick);
    }

    void listen() override {
        // Rebuilds the page on show with the new odds. Before a first page exists the position is
        // -1, which show_page turns away.
        on(pick_mgr::instance().event_prob_refresh, [this] { show_page(page_current_); });
        on(pickup_soldier_mgr::instance().event_refresh, [this] {
            // The page is handed over by value. That matters because make_pages clears page_list_
            // before it uses the page. The test keeps -1 from being used as an index.
            if (page_current_ >= 0) make_pages(page_list_[page_current_]);
        });
    }

    bool set_info(const args& in_args) override {
        // Forgets the position of an earlier opening, so show_page sees a page change and fits the
        // scroll view even if the same position comes up again.
        page_current_ = -1;
        return make_pages(convert_to_type(in_args, 0, pick_enum::index::NONE));
    }

  private:
    static constexpr float SCROLL_HEIGHT_MAX = 740;  // nine and a half rows

    // The featured soldier's page is there only while the server names one. Shows the given page.
    bool make_pages(pick_enum::index in_shown) {
        page_list_.clear();
        // The jewel page stands alone: the list stays empty here, gets its single entry below, and
        // neither arrow shows.
        if (in_shown != pick_enum::index::JEWEL_NORMAL) {
            page_list_.push_back(pick_enum::index::SOLDIER_NORMAL);
            if (const auto pickup = pickup_soldier_mgr::instance().pick_index_ing_first();
                pickup != pick_enum::index::NONE)
                page_list_.push_back(pickup);
        }
        // Makes sure that the search below finds the page. This covers the jewel page and also a
        // pickup page whose banner has ended while it was open: it stays in the list as an extra
        // entry.
        if (std::ranges::count(page_list_, in_shown) == 0) page_list_.push_back(in_shown);
        // With a banner running the list is normal, pickup. Opened for the pickup page, this is
        // position 1, with an arrow back and none forward.
        return show_page(static_cast<int>(std::ranges::find(page_list_, in_shown) - page_list_.begin()));
    }

    void onCategoryPrevClick() { show_page(page_current_ - 1); }
    void onCategoryNextClick() { show_page(page_current_ + 1); }

    // Nothing changes for a page without odds.
    bool show_page(int in_position) {
        // The arrow handlers pass their neighbour's position unchecked and rely on this test: -1
        // and the list's size both end here.
        if (in_position < 0 || in_position >= std::ssize(page_list_)) return false;
        const pick_enum::index page = page_list_[in_position];
        const pick_rate_table_data table = util_rate_table::make(page);
        // Leaves before the first widget is touched, so the page on show keeps its title, arrows
        // and rows together.
        if (table.rows.empty()) return false;

        set_text(txt_category_, page == pick_enum::index::JEWEL_NORMAL ? "@PICK_JEWEL_TITLE"
                                : is_pickup_page(page)                 ? "@PICK_PICKUP"
                                                                       : "@PICK_NORMAL");
        set_visible_obj(game_obj_arrow_prev_, in_position > 0);
        set_visible_obj(game_obj_arrow_next_, in_position + 1 < std::ssize(page_list_));
        // The old rows have to go before the loop adds new ones, or two pages would be listed one
        // below the other.
        dispose_game_obj_list(rows_);
        for (const auto& row : table.rows) {
            if (auto* made = prefab_row_.make<pick_rate_row>()) {
                made->set_info(row);
                rows_.push_back(made);
            }
        }
        // Stores the new position and compares it with the old one in a single step. Going from -1
        // to 0 or from 0 to 1 fits the scroll view; new odds for the same page leave it as it is.
        if (std::exchange(page_current_, in_position) != in_position)
            ns_reward::fit_scroll(*scroll_, SCROLL_HEIGHT_MAX);
        return true;
    }

    ref<label> txt_category_;
    ref<node> game_obj_arrow_prev_, game_obj_arrow_next_;
    ref<scroll_view> scroll_;
    row_maker prefab_row_;
    std::vector<ref<pick_rate_row>> rows_;
    std::vector<pick_enum::index> page_list_;
    int page_current_ = -1;
};

}  // namespace ns_pick::rate

REGISTER_COMPONENT(ns_pick::rate::pick_rate_row);
REGISTER_COMPONENT(ns_pick::rate::pick_rate_popup);
