/*
 * Shows a blessing's options as cards and carries the player's choice to blessing_mgr. A tapped
 * card only raises event_select_do with its index; the popup passes that to do_select, and the
 * manager answers with event_select_result. That answer plays the result and allows closing, so a
 * choice that was not booked changes nothing on screen but the tap's punch. Card order and option
 * index have to stay the same, since one number serves for both.
 */
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/battle/abilities/ability_index.h"
#include "game/battle/abilities/texts/util_str.h"
#include "game/battle/abilities/util_use.h"
#include "game/battle/flow/teams/util_team_my.h"
#include "game/battle/units/unit.h"
#include "game/core/node_helpers.h"
#include "game/device/lang/lang_mgr.h"
#include "game/device/sound/sound_helper.h"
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
        // Returns before anything on the card is changed.
        if (!ability) return false;
        list_index_ = in_list_index;
        set_bg(in_list_index);

        const bool is_focus = in_list_index == blessing::blessing_data::OPTION_FOCUS;
        // The focused option looks up who would receive it; the other one lists the soldiers of
        // both rows and leaves the name empty.
        const auto [soldiers, name] =
            is_focus ? find_receivers(ability->index) : receivers{soldiers_in(row::NONE)};
        // Spare heads are hidden and surplus soldiers are not drawn: with three heads, two
        // soldiers hide the third head, and five soldiers show only the first three.
        for (size_t i = 0; i < img_heads_.size(); ++i) {
            set_visible_obj(img_heads_[i], i < soldiers.size());
            if (i >= soldiers.size()) continue;
            const int soldier = soldiers[i]->unit_index();
            set_img(img_heads_[i], ns_unit::soldier::soldier_mgr::instance().get_pic(soldier));
        }
        const std::string title =
            lang_mgr::instance().get_text(is_focus ? "BLESSING_FOCUS" : "BLESSING_SPREAD");
        // The separator appears only along with a name, giving for example "Focus · Front", or
        // plain "Focus" when the receiver is unknown or unnamed.
        set_face(blessing::blessing_mgr::instance().get_pic(in_row),
                 title + (name.empty() ? "" : " · " + name), ns_ability::util_str::str_ability(*ability));
        return true;
    }

  private:
    using row = ns_unit::unit_enum::formation_type;
    using unit_list = ns_team::util_team_abstract::unit_list;

    struct receivers {
        unit_list soldiers;
        std::string name;  // in the title; some rows are only named in the description
    };

    // Whom the focused option would go to. Empty if that is left to chance.
    static receivers find_receivers(ability_index in_ability) {
        using enum ability_index;
        const auto& lang = lang_mgr::instance();
        // These abilities go to a whole row, so their receivers are listed directly. The rest fall
        // through to the search for a single target.
        switch (in_ability) {
            case HP_MAX_ADD_SOLDIER_FRONT: return {soldiers_in(row::FRONT), lang.get_text("FORMATION_FRONT")};
            case DAMAGE_HURT_REDUCE_ADD_SOLDIER_FRONT: return {soldiers_in(row::FRONT)};
            case ATK_SPEED_ADD_SOLDIER_BACK: return {soldiers_in(row::BACK), lang.get_text("FORMATION_BACK")};
            case ATK_ADD_SOLDIER_BACK: return {soldiers_in(row::BACK)};
            default: break;
        }
        // Without a target the result is empty, which hides all the heads and leaves the title
        // without a name.
        ns_unit::unit* soldier = ns_ability::util_use_target::find_target(in_ability);
        return soldier ? receivers{{soldier}, soldier->unit_name()} : receivers{};
    }

    static unit_list soldiers_in(row in_row) {  // NONE: in both
        // A local list, so the filtering below does not touch the team's own.
        unit_list soldiers = ns_team::util_team_my::instance().get_soldier_all();
        if (in_row != row::NONE)
            std::erase_if(soldiers, [=](const auto* each) { return each->formation_type() != in_row; });
        return soldiers;
    }

    void onClick() override {
        // The punch plays on each tap, even one that the popup goes on to ignore.
        punch_click();
        blessing::blessing_mgr::instance().event_select_do.raise(list_index_);
    }

    std::vector<ref<picture>> img_heads_;
    // Sent with event_select_do; stays -1 until set_info finds an option.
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
        // Leaves before the cards are cleared when no blessing cell is open or its row is gone.
        if (!row) return false;

        clear_cards();
        // Cards are added in option order, so card 0 shows option 0. onSelectResult relies on this
        // when it passes the option to play_result.
        for (int option = 0; option < blessing_data::OPTION_COUNT; ++option) {
            if (auto* card = add_card<item_card_blessing>()) card->set_info(*row, option);
        }
        set_text(txt_bubble_, row->desc());
        set_text(txt_name_, row->name());
        set_img(img_pic_, blessing_mgr::instance().get_pic(*row));
        // Undone only in onSelectResult, once the choice is booked.
        set_close_enable(false);
        set_visible_obj(game_obj_select_msg_, true);
        lock_popup_input(*this);
        return true;
    }

  private:
    void onSelectDo(int in_option) {
        // did_click keeps a further tap from choosing again. The return value is not needed here,
        // because success comes back through event_select_result.
        if (!did_click()) blessing_mgr::instance().do_select(in_option);
    }

    void onSelectResult(int in_option) {
        // Reached through the manager's event, so the blessing already belongs to the run by the
        // time the cards play.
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
