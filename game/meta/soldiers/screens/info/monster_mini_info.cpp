/*
 * Shows a tapped monster's title, trick text, basic stats, target type and passive abilities.
 * set_info checks the argument, then turns the unit into texts and hands them to the stat cells,
 * each of which pairs a short value with a longer tooltip. Nothing is read from the monster
 * afterwards, so the popup shows the moment at which it was opened and does not follow the battle.
 */
#include "engine/base/format_text.h"
#include "engine/scene/binder.h"
#include "engine/scene/rows.h"
#include "engine/text/label.h"
#include "game/battle/units/stat_mgr.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/device/lang/lang_mgr.h"
#include "game/meta/soldiers/widgets/skills/list_ally_skill_info.h"
#include "game/roster/monsters/monster.h"
#include "game/roster/monsters/monster_mgr.h"
#include "game/ui/notices/notice_mgr.h"
#include "game/ui/popups/popup.h"

namespace ns_monster_ui::mini_info {

using ns_unit::stat_mgr;
using ns_unit::monster::monster_mgr;

// One value of the monster info; a tap names it.
class stat_cell : public component {
  public:
    void bind(binder& b) override {
        b.part("value", txt_value_);
        b.action("onCellClick", &stat_cell::onClick);
    }

    // Both texts are set together so that a tap can't explain a value from an earlier call. The
    // tooltip is taken by value and moved, which saves a copy for the temporaries that the callers
    // pass.
    void set_info(std::string_view in_value, std::string in_tooltip) {
        set_text(txt_value_, in_value);
        str_tooltip_ = std::move(in_tooltip);
    }

  private:
    // The label is handed over along with the text, which ties the tooltip to the value that was
    // tapped.
    void onClick() { ns_notice::notice_mgr::instance().show_tooltip(txt_value_.get(), str_tooltip_); }

    ref<label> txt_value_;
    std::string str_tooltip_;
};
REGISTER_COMPONENT(ns_monster_ui::mini_info::stat_cell);

// A monster of the running battle at a glance, before buffs. Opened with a ref<unit>; it keeps only texts, so
// the monster may fall while it is open.
class monster_mini_info : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("title", txt_title_);
        b.part("trick", txt_trick_);
        b.part("stat_lv", lv_);
        b.part("stat_atk", atk_);
        b.part("stat_def", def_);
        b.part("stat_hp", hp_);
        b.part("stat_atk_speed", atk_speed_);
        b.part("stat_target", target_);
        b.part("target_solo", img_target_solo_);
        b.part("target_all", img_target_all_);
        b.rows("skill", skill_template_);
    }

    bool set_info(const args& in_args) override {
        const auto tapped = convert_to_type<ref<ns_unit::unit>>(in_args, 0);
        // The cast gives null both for an empty ref and for a unit that is not a monster, so one
        // test covers both. It comes before the first widget is touched, so a refused call changes
        // nothing.
        const auto* monster = dynamic_cast<const ns_unit::monster::monster*>(tapped.get());
        if (!monster) return false;

        const std::string name =
            ns_unit::unit_mgr::str_unit_name(monster->unit_type(), monster->unit_index());
        const std::string kind = monster_mgr::str_type_ingame(monster->type_ingame());
        // A monster without a kind text gets its bare name, which avoids an empty pair of
        // brackets: name A with kind B reads A(B), and without a kind just A.
        set_text(txt_title_, kind.empty() ? name : format_text("{0}({1})", name, kind));
        set_text(txt_trick_, monster->monster_data()->trick());
        lv_->set_info(ns_unit::unit_mgr::str_lv(monster->lv()),
                      format_text("{0} {1}", lang_mgr::instance().get_text("LV2"), monster->lv()));
        show_stats(monster->stat());
        show_target(monster->target_count());

        // The rows of an earlier call must go first, or a second set_info would add its abilities
        // below the old ones.
        dispose_game_obj_list(skill_items_);
        for (auto& ability : monster->class_data()->ability_stat_data_passive_list)
            skill_items_.emplace_back(skill_template_.make<ns_soldier_ui::list_ally_skill_info>())
                ->set_info_passive(ability);
        return true;
    }

  private:
    // Reads the origin values, not the current ones, so effects active in the battle don't show.
    // In each cell the first text is the value and the second the tooltip for that same number.
    void show_stats(const ns_unit::unit_stat& in_stat) {
        const auto origin = [&](stat_mgr::index in_index) {
            return static_cast<float>(in_stat.get_stat_origin_value(in_index));
        };
        const float attack = origin(stat_mgr::index::ATTACK), defense = origin(stat_mgr::index::DEFENSE),
                    hp = origin(stat_mgr::index::HP), interval = origin(stat_mgr::index::ATTACK_SPEED);
        atk_->set_info(stat_mgr::str_whole_value(attack), stat_mgr::str_attack(attack));
        def_->set_info(stat_mgr::str_whole_value(defense), stat_mgr::str_defense(defense));
        hp_->set_info(stat_mgr::str_whole_value(hp), stat_mgr::str_hp(hp));
        // Attack speed has a formatter of its own for the value, where the other three stats share
        // str_whole_value.
        atk_speed_->set_info(stat_mgr::str_attack_speed_value(interval),
                             stat_mgr::str_attack_speed(interval));
    }

    // A count of 1 shows the solo picture and the single text; 0 or 3 shows the other picture and
    // the multi text.
    void show_target(int in_target_count) {
        const auto& lang = lang_mgr::instance();
        const bool is_single = in_target_count == 1;  // below 1 it hits everybody in range
        const std::string& text = lang.get_text(is_single ? "RANGE_TYPE_SINGLE" : "TARGET_MULTI");
        // The two pictures get opposite states from one flag, so exactly one is visible, also when
        // the popup is filled again.
        set_visible_obj(img_target_solo_, is_single);
        set_visible_obj(img_target_all_, !is_single);
        target_->set_info(text, str_label(lang.get_text("TARGET_TITLE"), text));
    }

    ref<label> txt_title_, txt_trick_;
    ref<stat_cell> lv_, atk_, def_, hp_, atk_speed_, target_;
    ref<node> img_target_solo_, img_target_all_;
    row_maker skill_template_;
    // Keeps the rows that were made from the template so that the next set_info can dispose of
    // them.
    std::vector<ref<ns_soldier_ui::list_ally_skill_info>> skill_items_;
};
REGISTER_COMPONENT(ns_monster_ui::mini_info::monster_mini_info);

}  // namespace ns_monster_ui::mini_info
