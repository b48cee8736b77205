/*
 * Fills the card of another player from the profile_user_data in the popup's first argument.
 * set_info hands the picture pair to a frame_profile, the skin to the hero figure and each lineup
 * entry to a row of its own. Nothing here listens for changes, so the card stays as it was when
 * set_info ran.
 */
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_info_mgr.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/meta/collections/cosmetics/profile_user_data.h"
#include "game/meta/collections/cosmetics/screens/frame_profile.h"
#include "game/meta/soldiers/widgets/item_ally.h"
#include "game/meta/soldiers/widgets/obj_unit.h"
#include "game/ui/popups/popup.h"

namespace ns_profile {

// Another player's card: picture, nickname, hero and lineup. Opened with a profile_user_data.
class profile_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("picture", picture_);
        b.part("txt_nickname", txt_nickname_);
        b.part("figure", obj_unit_);
        b.rows("soldier", template_soldier_);
        b.part("empty", game_obj_empty_);
    }

    bool set_info(const args& in_args) override {
        const auto card = convert_to_type<profile_user_data>(in_args, 0);
        // A card without a uid is refused before any part is changed.
        if (card.uid.empty()) return false;
        picture_->set_info(card.profile_image_index, card.profile_frame_index);
        set_text(txt_nickname_, game_info_mgr::instance().nickname_view_using(card.uid, card.name));
        obj_unit_->set_info_hero(1, ns_unit::unit_enum::model_type::MID, card.skin_index);

        // Rows of an earlier call go first, otherwise two lineups would stand in the list
        // together.
        dispose_game_obj_list(soldiers_);
        for (const auto& [slot, soldier] : card.party_items) {
            auto* made = template_soldier_.make<ns_soldier_ui::item_ally>();
            // The row joins the list before its content is checked, so one hidden by a failed
            // set_info is still disposed of next time.
            soldiers_.emplace_back(&made->body());
            if (!made->set_info(soldier, true)) soldiers_.back()->set_active(false);
        }
        set_visible_obj(game_obj_empty_, card.party_items.empty());
        return true;
    }

  private:
    ref<frame_profile> picture_;
    ref<label> txt_nickname_;
    ref<ns_unit_ui::obj_unit> obj_unit_;
    row_maker template_soldier_;
    std::vector<ref<node>> soldiers_;
    ref<node> game_obj_empty_;
};

}  // namespace ns_profile

REGISTER_COMPONENT(ns_profile::profile_popup);
