#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/scenes/scene_mgr.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/texts/util_str.h"
#include "game/battle/abilities/util_use.h"
#include "game/battle/units/unit.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
#include "game/meta/soldiers/party/party_info_mgr.h"
#include "game/modes/maze_events/blessings/blessing_mgr.h"
#include "game/modes/maze_events/cards/offer_popup.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_maze_obj {

// One option of a blessing. The title of the focused option names whom it would go to.
class item_card_blessing : public item_card_ani_abstract {
  public:
    void bind(binder& b) override {
        item_card_ani_abstract::bind(b);
        b.parts("head", img_heads_);
    }

    bool set_info(const blessing::blessing_data& in_row, int in_list_index) {
        const auto* ability = in_row.get_ability(in_list_index);
        if (!ability) return false;
        list_index_ = in_list_index;
        set_bg(in_list_index);
        show_heads(in_list_index == blessing::blessing_data::OPTION_FOCUS ? ability->index
                                                                          : ability_index::NONE);
        set_face(blessing::blessing_mgr::instance().get_pic(in_row), str_title(in_list_index, ability->index),
                 ns_ability::util_str::str_ability(*ability));
        return true;
    }

  private:
    static std::string str_title(int in_list_index, ability_index in_ability) {
        const auto& lang = lang_mgr::instance();
        if (in_list_index != blessing::blessing_data::OPTION_FOCUS) return lang.get_text("BLESSING_SPREAD");
        const std::string target = str_target_preview(in_ability);
        return lang.get_text("BLESSING_FOCUS") + (target.empty() ? "" : " · " + target);
    }

    // The soldiers who receive it: a row, one of them, or without a focus all.
    void show_heads(ability_index in_focus) {
        constexpr int SLOT_BACK_FIRST = 2;
        const auto* lineup = ns_party::party_info_mgr::get_item(
            ns_team::team_enum::team_type::MY_TEAM,
            ns_scene::scene_mgr::instance().get_current_battle_scene_index());
        const ns_unit::unit* target =
            in_focus == ability_index::NONE ? nullptr : ns_ability::util_use_target::find_target(in_focus);
        const auto is_meant = [&](int in_slot, int in_soldier) {
            switch (in_focus) {
                case ability_index::NONE: return true;
                case ability_index::ATK_ADD_SOLDIER_BACK:
                case ability_index::ATK_SPEED_ADD_SOLDIER_BACK: return in_slot >= SLOT_BACK_FIRST;
                case ability_index::HP_MAX_ADD_SOLDIER_FRONT:
                case ability_index::DAMAGE_HURT_REDUCE_ADD_SOLDIER_FRONT: return in_slot < SLOT_BACK_FIRST;
                default: return target && target->unit_index() == in_soldier;
            }
        };
        for (const auto& each : img_heads_) set_visible_obj(each, false);
        if (!lineup) return;
        for (size_t shown = 0; const auto& [slot, soldier] : lineup->items()) {
            if (soldier < 0 || !is_meant(slot, soldier) || shown == img_heads_.size()) continue;
            set_img(img_heads_[shown], ns_unit::soldier::soldier_mgr::instance().get_pic(soldier));
            set_visible_obj(img_heads_[shown++], true);
        }
    }

    static std::string str_target_preview(ability_index in_ability) {
        const auto& lang = lang_mgr::instance();
        if (in_ability == ability_index::ATK_SPEED_ADD_SOLDIER_BACK) return lang.get_text("FORMATION_BACK");
        if (in_ability == ability_index::HP_MAX_ADD_SOLDIER_FRONT) return lang.get_text("FORMATION_FRONT");
        const ns_unit::unit* target = ns_ability::util_use_target::find_target(in_ability);
        return target ? target->unit_name() : std::string();
    }

    void onClick() override {
        punch_click();
        blessing::blessing_mgr::instance().event_select_do.raise(list_index_);
    }

    std::vector<ref<picture>> img_heads_;
    int list_index_ = -1;
};

namespace blessing::select {

// Offers the two options of the room's blessing, and cannot be closed until one is taken.
class blessing_select : public offer_popup {
  public:
    void bind(binder& b) override {
        offer_popup::bind(b);
        b.part("select_msg", game_obj_select_msg_);
        b.part("txt_bubble", txt_bubble_);
        b.part("txt_name", txt_name_);
        b.part("img_blessing", img_pic_);
    }

    void listen() override {
        on(blessing_mgr::instance().event_select_do, &blessing_select::onSelectDo);
        on(blessing_mgr::instance().event_select_result, &blessing_select::onSelectResult);
    }

    bool set_info(const args&) override {
        const blessing_data* row = blessing_mgr::instance().current_data();
        if (!row) return false;

        clear_cards();
        for (int option = 0; option < blessing_data::OPTION_COUNT; ++option) {
            if (auto* card = add_card<item_card_blessing>()) card->set_info(*row, option);
        }
        set_text(txt_bubble_, row->desc());
        set_text(txt_name_, row->name());
        set_img(img_pic_, blessing_mgr::instance().get_pic(*row));
        set_close_enable(false);
        set_visible_obj(game_obj_select_msg_, true);
        lock_popup_input(*this);
        return true;
    }

  private:
    void onSelectDo(int in_option) {
        if (!did_click()) blessing_mgr::instance().do_select(in_option);
    }

    void onSelectResult(int in_option) {
        play_result(in_option);
        ns_sound::sound_helper::instance().play_effect_reward();
        set_visible_obj(game_obj_select_msg_, false);
        set_close_enable(true);
    }

    ref<node> game_obj_select_msg_;
    ref<label> txt_bubble_, txt_name_;
    ref<picture> img_pic_;
};

}  // namespace blessing::select

}  // namespace ns_maze_obj

REGISTER_COMPONENT(ns_maze_obj::item_card_blessing);
REGISTER_COMPONENT(ns_maze_obj::blessing::select::blessing_select);
