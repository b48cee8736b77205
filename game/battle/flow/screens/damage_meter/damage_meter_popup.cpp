/*
 * Fills a popup with the last battle's report: a line with place, result and duration, a summary
 * bar, and up to three sections of rows. set_info() rebuilds the content on each call from the
 * report that damage_meter_mgr holds. The render methods choose and order the entries and work out
 * texts and bar lengths, while make_header() and make_row() create the nodes and note them in
 * items_, so that the next set_info() can dispose of them.
 */
#include "engine/base/format_text.h"
#include "engine/base/numbers.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/backpack/model/equipment_mgr.h"
#include "game/backpack/model/items/equipment_data.h"
#include "game/backpack/model/items/util_pic.h"
#include "game/backpack/model/items/util_str.h"
#include "game/battle/flow/damage_meter/damage_meter_mgr.h"
#include "game/battle/flow/screens/damage_meter/damage_meter_row.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/core/text/number_texts.h"
#include "game/device/lang/lang_mgr.h"
#include "game/modes/arena/pvp_mgr.h"
#include "game/modes/stage/stage_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/ui/popups/popup.h"

namespace ns_damage_meter {

// The report of the last battle: how the damage split between backpack and soldiers, and what each of them
// dealt, took, healed and shielded.
class damage_meter_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("txt_sub", txt_sub_);
        b.part("summary", rect_summary_);
        b.part("txt_summary_backpack", txt_summary_backpack_);
        b.part("txt_summary_soldier", txt_summary_soldier_);
        b.part("img_summary_fill_backpack", img_summary_fill_backpack_);
        b.part("img_summary_fill_soldier", img_summary_fill_soldier_);
        b.rows("section", header_);
        b.rows("best", best_row_);
        b.rows("row", row_);
    }

    bool set_info(const args&) override {
        // Rows of an earlier call go first, even when there is no report now, or they would stand
        // beside the new content.
        dispose_game_obj_list(items_);
        const auto& meter = damage_meter_mgr::instance();
        set_visible_obj(rect_summary_, meter.is_exist_report());
        if (!meter.is_exist_report()) {
            // A missing report is not a failure: the summary is hidden, this text explains why,
            // and the result is still true.
            set_text(txt_sub_, text("DAMAGE_METER_EMPTY"));
            return true;
        }
        const damage_meter_report& report = *meter.report();
        // The prefix brings its own separator, so an empty place leaves no stray dot in front.
        // Seconds are rounded to the nearest: 92.6 shows as 93.
        set_text(txt_sub_, format_text("{0}{1} · {2}", make_str_prefix(report), str_result(report.result),
                                       format_text(text("SECONDS"), std::lround(report.duration_sec))));
        render_summary(report);
        render_section_dealt(report);
        render_section_taken(report);
        render_section_heal_shield(report);
        return true;
    }

  private:
    using entry = damage_meter_entry;
    using segment = damage_meter_row::segment;
    using source_type = damage_meter_enum::source_type;

    static constexpr color COLOR_TEXT{0.92f, 0.92f, 0.92f}, COLOR_DEAD{0.94f, 0.60f, 0.54f};
    static constexpr color COLOR_SOLDIER{0.25f, 0.72f, 0.68f}, COLOR_BACKPACK{1, 0.58f, 0.25f};
    static constexpr color COLOR_HEAL{0.251f, 1, 0.345f}, COLOR_SHIELD{0.45f, 0.65f, 0.90f};
    static constexpr color COLOR_TAKEN_HP{0.85f, 0.32f, 0.32f};
    static constexpr std::string_view COLOR_PCT_SOLDIER = "#4EFFFD", COLOR_PCT_BACKPACK = "#FFBE02",
                                      COLOR_HEAL_VALUE = "#40FF58";

    static const std::string& text(std::string_view in_key) { return lang_mgr::instance().get_text(in_key); }

    static float calc_ratio(BBNumber in_value, BBNumber in_max) {
        // Covers a report in which nobody dealt or healed anything, where the maximum is 0 and the
        // division would fail.
        if (in_value.IsZeroOrBelow() || in_max.IsZeroOrBelow()) return 0;
        return std::min(static_cast<float>(in_value / in_max), 1.0f);
    }

    static int percent(float in_ratio) { return static_cast<int>(rounded_even(in_ratio * 100)); }

    static std::string percent_text(float in_ratio) {
        return str_percent_symbol(std::to_string(percent(in_ratio)));
    }

    // The whole that the percentages refer to, in the summary as in the rows of damage dealt.
    static BBNumber dealt_total(const damage_meter_report& in_report) {
        return in_report.damage_dealt_sum(source_type::BACKPACK_ITEM) +
               in_report.damage_dealt_sum(source_type::SOLDIER);
    }

    static std::string make_str_prefix(const damage_meter_report& in_report) {
        // A floor of 1 or more marks a stage battle; anything lower is named by its arena round.
        const std::string place = in_report.floor >= 1
                                      ? ns_stage::stage_mgr::instance().str_floor(in_report.floor)
                                      : ns_pvp::pvp_mgr::str_round(in_report.round);
        return place.empty() ? place : place + " · ";
    }

    static std::string_view str_result(ns_battle::battle_enum::result in_result) {
        using result = ns_battle::battle_enum::result;
        if (in_result == result::NONE) return {};
        // Any result other than NONE and FAIL reads as a win.
        return text(in_result == result::FAIL ? "LOSE2" : "WIN2");
    }

    // The entries whose value is above 0, largest first.
    static std::vector<entry> ranked(const damage_meter_report& in_report, auto in_value) {
        // A copy, so that removing and sorting leave the report's own order alone; the section of
        // damage taken still relies on that order.
        auto entries = in_report.entry_list;
        // std::invoke, like the sort's projection, takes a pointer to a field or to a method, so
        // callers may pass either kind.
        std::erase_if(entries,
                      [&](const entry& each) { return std::invoke(in_value, each).IsZeroOrBelow(); });
        std::ranges::sort(entries, std::greater{}, in_value);
        return entries;
    }

    void render_summary(const damage_meter_report& in_report) {
        const BBNumber total = dealt_total(in_report);
        const float share = calc_ratio(in_report.damage_dealt_sum(source_type::BACKPACK_ITEM), total);
        // The soldiers get the remainder rather than a rounding of their own, so the two figures
        // add up to 100: a share of 0.624 shows 62 and 38. With no damage at all both show 0, not
        // 0 and 100.
        const int soldiers = total.IsZeroOrBelow() ? 0 : 100 - percent(share);
        set_text(txt_summary_backpack_, text("DAMAGE_METER_SUMMARY_BACKPACK") + " " +
                                            str_color(percent_text(share), COLOR_PCT_BACKPACK));
        set_text(txt_summary_soldier_,
                 str_color(str_percent_symbol(std::to_string(soldiers)), COLOR_PCT_SOLDIER) + " " +
                     text("DAMAGE_METER_SUMMARY_SOLDIER"));
        damage_meter_row::set_fill_ratio(img_summary_fill_backpack_, 0, share);
        // The soldiers' part begins where the backpack's ends and runs to 1. Without damage its
        // range is 0 to 0, which leaves the bar empty.
        damage_meter_row::set_fill_ratio(img_summary_fill_soldier_, share, total.IsZeroOrBelow() ? 0 : 1);
    }

    void render_section_dealt(const damage_meter_report& in_report) {
        const auto entries = ranked(in_report, &entry::damage_dealt);
        if (!entries.empty()) make_header("DAMAGE_METER_SECTION_DEALT");
        for (const entry& each : entries) {
            // The text gives the share of the total, but the bar is measured against the largest
            // entry. With a total of 1000 and a largest entry of 600, an entry of 300 reads 30%
            // and fills half its bar.
            const auto share =
                " " + str_bracket(percent_text(calc_ratio(each.damage_dealt, dealt_total(in_report))));
            // The entries are sorted, so the front one dealt the most and gets the special
            // template. Comparing addresses works because the loop goes by reference.
            make_row(&each == &entries.front() ? best_row_ : row_, each,
                     each.damage_dealt.ToString() +
                         str_color(share, each.is_soldier() ? COLOR_PCT_SOLDIER : COLOR_PCT_BACKPACK),
                     {each.is_soldier() ? COLOR_SOLDIER : COLOR_BACKPACK,
                      calc_ratio(each.damage_dealt, in_report.damage_dealt_max())},
                     {});
        }
    }

    void render_section_taken(const damage_meter_report& in_report) {
        // Only soldiers are listed here, so a report without them gets no header either.
        if (std::ranges::none_of(in_report.entry_list, &entry::is_soldier)) return;
        make_header("DAMAGE_METER_SECTION_TAKEN");
        const BBNumber most = in_report.damage_taken_sum_max();
        // These rows keep the report's order and include soldiers who took nothing, whose bars are
        // empty.
        for (const entry& each : in_report.entry_list) {
            if (!each.is_soldier()) continue;
            make_row(row_, each,
                     format_text("{0} ({1} {2} + {3} {4})", each.damage_taken_sum().ToString(), text("HP"),
                                 each.damage_taken_hp.ToString(), text("DAMAGE_METER_SHIELD"),
                                 each.damage_taken_shielded.ToString()),
                     {COLOR_TAKEN_HP, calc_ratio(each.damage_taken_hp, most)},
                     {COLOR_SHIELD, calc_ratio(each.damage_taken_shielded, most)});
        }
    }

    void render_section_heal_shield(const damage_meter_report& in_report) {
        // Ranked by healing and shielding together, so an entry with only one of them can still
        // come first.
        const auto entries = ranked(in_report, &entry::heal_shield_sum);
        if (!entries.empty()) make_header("DAMAGE_METER_SECTION_HEAL_SHIELD");
        const BBNumber most = in_report.heal_shield_sum_max();
        for (const entry& each : entries) {
            std::string value;
            if (each.heal_effective > 0) {
                value = text("DAMAGE_METER_HEAL") + " " +
                        str_color(each.heal_effective.ToString(), COLOR_HEAL_VALUE);
            }
            if (each.shield_generated > 0) {
                // The dot is needed only after a healing text; an entry that only shielded starts
                // with its shield label.
                value += format_text("{0}{1} {2}", value.empty() ? "" : " · ", text("DAMAGE_METER_SHIELD"),
                                     each.shield_generated.ToString());
            }
            make_row(row_, each, value, {COLOR_HEAL, calc_ratio(each.heal_effective, most)},
                     {COLOR_SHIELD, calc_ratio(each.shield_generated, most)});
        }
    }

    void make_header(std::string_view in_key) {
        node* header = header_.make();
        if (!header) return;
        // Noted even before it has its text, so that the next set_info() removes it.
        items_.emplace_back(header);
        set_text(header->get<label>(), text(in_key));
    }

    void make_row(const row_maker& in_template, const entry& in_entry, std::string_view in_value,
                  segment in_first, segment in_second) {
        auto* row = in_template.make<damage_meter_row>();
        // If the template yields no row, this entry is left out and the rest still show.
        if (!row) return;
        items_.emplace_back(&row->body());
        // Soldiers are looked up by source_id, items by index and level; the other kind's fields
        // are not read.
        const sprite* icon =
            in_entry.is_soldier()
                ? ns_unit::soldier::soldier_mgr::instance().get_pic(in_entry.source_id)
                : ns_equipment::util_pic::get_pic(in_entry.equipment_index, in_entry.equipment_lv);
        row->set_info(icon, find_tier(in_entry), make_str_name(in_entry),
                      in_entry.is_dead ? COLOR_DEAD : COLOR_TEXT, in_value);
        row->set_fill(in_first, in_second);
    }

    // Of the item, or the one whose colour the soldier's grade has.
    static int find_tier(const entry& in_entry) {
        if (in_entry.is_soldier()) {
            const auto* soldier = ns_unit::soldier::soldier_mgr::instance().get_data(in_entry.source_id);
            // Grades sit one step below the tiers they share a colour with: grade 2 takes the
            // colour of tier 3. An unknown soldier falls back to tier 0.
            return soldier ? static_cast<int>(soldier->grade) + 1 : 0;
        }
        const auto* item = ns_equipment::equipment_mgr::instance().get_data(in_entry.equipment_index);
        return item ? item->tier : 0;
    }

    static std::string make_str_name(const entry& in_entry) {
        if (in_entry.is_soldier()) {
            const auto name = ns_unit::soldier::soldier_mgr::instance().str_name(in_entry.source_id);
            // Death is told twice, by this suffix and by the text colour that make_row() picks.
            return in_entry.is_dead ? format_text("{0} ({1})", name, text("DAMAGE_METER_DEAD")) : name;
        }
        const auto* item = ns_equipment::equipment_mgr::instance().get_data(in_entry.equipment_index);
        // Tier and level count from 0 in the data and from 1 on screen: tier 2 at level 0 reads
        // "T3·1". An item without data shows T0.
        return format_text("{0} T{1}·{2}", ns_equipment::util_str::str_name(in_entry.equipment_index),
                           item ? item->tier + 1 : 0, in_entry.equipment_lv + 1);
    }

    ref<label> txt_sub_, txt_summary_backpack_, txt_summary_soldier_;
    ref<node> rect_summary_;
    ref<drawable> img_summary_fill_backpack_, img_summary_fill_soldier_;
    row_maker header_, best_row_, row_;
    // The headers and rows now shown, in the order they were made.
    std::vector<ref<node>> items_;
};

}  // namespace ns_damage_meter

REGISTER_COMPONENT(ns_damage_meter::damage_meter_popup);
