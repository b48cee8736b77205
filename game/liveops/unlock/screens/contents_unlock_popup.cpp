/*
 * Fills and plays the popup for a newly opened content. set_info takes the row position that
 * check_unlock queued, finds the rule through the gate and asks it for picture, name and
 * description.
 */
#include "engine/motion/animator.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_enum.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/device/sound/sound_helper.h"
#include "game/liveops/unlock/contents_unlock_data.h"
#include "game/liveops/unlock/contents_unlock_mgr.h"
#include "game/ui/popups/timed_close_popup.h"

namespace ns_contents_unlock {

// Announces a content that has just opened. It is opened with the position of the content's table row.
class contents_unlock_popup : public ns_popup::timed_close_popup {
  public:
    contents_unlock_popup() : timed_close_popup(game_enum::CLOSE_ENABLE_TIME_SHORT) {}

    void bind(binder& b) override {
        // The base class binds its own parts, so an override has to pass the binder on.
        timed_close_popup::bind(b);
        b.part("img_icon", img_icon_);
        b.part("txt_name", txt_name_);
        b.part("txt_desc", txt_desc_);
        b.part("animator", animator_);
    }

    bool set_info(const args& in_args) override {
        const auto& gate = contents_unlock_mgr::instance();
        // A missing argument becomes -1. If no row is found the method returns false before it has
        // changed a part or played the sound.
        const contents_unlock_data* data = gate.get_data_using_list_index(convert_to_type(in_args, 0, -1));
        if (!data) return false;

        set_img(img_icon_, gate.get_pic(data->index));
        set_text(txt_name_, gate.str_contents_name(data->index));
        const std::string desc = gate.str_contents_desc(data->index);
        set_text(txt_desc_, desc);
        // Contents other than runes have no description, so the label is hidden; it is shown again
        // when a later one has text.
        set_visible_obj(txt_desc_, !desc.empty());
        // The animator is optional: without one the popup still fills its texts and plays the
        // sound.
        if (animator_) animator_->play("Show");
        ns_sound::sound_helper::instance().play_effect_reward();
        return true;
    }

  private:
    ref<picture> img_icon_;
    ref<label> txt_name_, txt_desc_;
    ref<animator> animator_;
};
REGISTER_COMPONENT(ns_contents_unlock::contents_unlock_popup);

}  // namespace ns_contents_unlock
