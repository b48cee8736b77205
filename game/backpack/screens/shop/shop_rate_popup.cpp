/*
 * Fills the popup with the table of tier odds. util_rate_table gathers the data and words the
 * texts; the popup sets the header once and then makes one row from the template for each row of
 * data. The header and the odds use the same row class, so their columns are filled in the same
 * way.
 */
#include "game/backpack/screens/shop/shop_rate_popup.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/backpack/screens/shop/util_rate_table.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"

REGISTER_COMPONENT(ns_shop_equipment::rate::shop_rate_row);
REGISTER_COMPONENT(ns_shop_equipment::rate::shop_rate_popup);

namespace ns_shop_equipment::rate {

void shop_rate_row::bind(binder& b) {
    b.part("txt_label", txt_label_);
    b.parts("txt_tier", txt_tier_);
    b.optional_part("highlight", game_obj_highlight_);
}

// Cells without a matching text are emptied, so a shorter list leaves no old text behind. Empty
// texts are not wrapped in emphasis markup, even in the current row.
void shop_rate_row::set_info(std::string_view in_label, std::span<const std::string> in_tier_texts,
                             bool in_is_current) {
    const auto show = [&](const ref<label>& in_cell, std::string_view in_text) {
        set_text(in_cell, in_is_current && !in_text.empty() ? str_emphasis(in_text) : std::string(in_text));
    };
    show(txt_label_, in_label);
    for (size_t i = 0; i < txt_tier_.size(); ++i)
        show(txt_tier_[i], i < in_tier_texts.size() ? in_tier_texts[i] : "");
    set_visible_obj(game_obj_highlight_, in_is_current);
}

void shop_rate_popup::bind(binder& b) {
    popup::bind(b);
    b.part("txt_sub", txt_sub_);
    b.part("txt_desc", txt_desc_);
    b.part("row_header", row_header_);
    b.rows("row", template_row_);
}

// Returns false before touching any text if the current scene has no odds table.
bool shop_rate_popup::set_info(const args&) {
    const std::optional<shop_rate_table_data> table = util_rate_table::make_current();
    if (!table) return false;
    set_text(txt_sub_, util_rate_table::str_subtitle(*table));
    set_text(txt_desc_, util_rate_table::str_rules(*table));

    // One buffer for all rows: it holds the header's tier names first, index 0 reading as tier 1,
    // and is then overwritten with the odds of each row.
    std::array<std::string, std::tuple_size_v<tier_percents>> texts;
    for (int tier = 0; tier < std::ssize(texts); ++tier)
        texts[tier] = format_text(lang_mgr::instance().get_text("SHOP_RATE_TIER_BRIEF"), tier + 1);
    if (row_header_) row_header_->set_info({}, texts, false);

    // Drops the rows of an earlier call, which would otherwise stay above the new ones.
    dispose_game_obj_list(rows_);
    for (const shop_rate_row_data& data : table->rows) {
        auto* row = template_row_.make<shop_rate_row>();
        if (!row) break;
        std::ranges::transform(data.percent, texts.begin(), util_rate_table::str_rate);
        row->set_info(util_rate_table::str_row_label(*table, data), texts, data.is_current);
        rows_.emplace_back(row);
    }
    return true;
}

}  // namespace ns_shop_equipment::rate
