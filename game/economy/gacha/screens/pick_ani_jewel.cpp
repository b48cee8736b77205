/*
 * Reveals one jewel at a time. The base class finds the next JEWEL result, do_ani_pick builds the
 * jewel from the reward index and dresses the scene for it, and the timeline's playing time
 * decides when the next one follows. The skip handler is the inherited one, so a tap goes straight
 * to the next jewel.
 */
#include "engine/motion/timeline.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"
#include "game/economy/gacha/screens/pick_ani_abstract.h"
#include "game/economy/rewards/reward_type.h"
#include "game/meta/hero_gear/jewels/jewel_mgr.h"
#include "game/ui/CustomColor.h"

namespace ns_pick::page {

// A hammer cracks one geode for each jewel. The CustomColor on this node has a colour for each tier and a
// picture for each gear part.
class pick_ani_jewel : public pick_ani_abstract {
  public:
    void bind(binder& b) override {
        pick_ani_abstract::bind(b);
        b.part("director", director_);
        b.parts("img_sphere", img_spheres_);
        b.parts("img_glow", img_glows_);
        b.part("txt_tier", txt_tier_);
        b.part("txt_desc", txt_desc_);
        b.part("img_equipment", img_equipment_);
        b.value("speed_ani", speed_ani_);
    }

  private:
    bool is_ani_type(ns_reward::reward_enum::type in_type) const override {
        return in_type == ns_reward::reward_enum::type::JEWEL;
    }

    bool do_ani_pick(const ns_reward::reward_data& in_reward) override {
        const auto jewel =
            ns_jewel::jewel_mgr::instance().make_jewel_info_using_reward_index(in_reward.index());
        // The base takes false as the end of the show, so one unknown jewel also cuts off the
        // reveals after it. The draw is still settled through do_finish.
        if (!jewel) return false;
        // Dress the scene before the timeline starts, or its first frames would show the previous
        // jewel.
        set_jewel(*jewel);
        // A 4-second timeline at the default speed of 2 brings the next jewel after 2 seconds.
        do_next_pick_after(play_director(director_, speed_ani_));
        return true;
    }

    void set_jewel(const ns_jewel::jewel_info& in_jewel) {
        const auto& jewels = ns_jewel::jewel_mgr::instance();
        const ref<CustomColor> looks = body().get<CustomColor>();
        // The tier's number is the position in the colour list, so that list must follow the order
        // of the tier enum.
        const color tier_color = CustomColor::get_color(looks, static_cast<int>(in_jewel.tier));
        for (const auto& sphere : img_spheres_) set_img(sphere, jewels.get_pic_sphere(in_jewel.tier));
        for (const auto& glow : img_glows_) set_color_material(glow, tier_color);

        set_text(txt_tier_, jewels.str_tier(in_jewel.tier));
        set_text_color(txt_tier_, tier_color);
        set_text(txt_desc_, jewels.str_ability(in_jewel));
        // The same holds for the pictures: they are looked up by the number of the jewel's type,
        // so a new type needs its picture at that position.
        set_img(img_equipment_, CustomColor::get_sprite(looks, static_cast<int>(in_jewel.type)));
    }

    ref<timeline> director_;
    std::vector<ref<picture>> img_spheres_;
    std::vector<ref<drawable>> img_glows_;
    ref<label> txt_tier_, txt_desc_;
    ref<picture> img_equipment_;
    float speed_ani_ = 2;
};

}  // namespace ns_pick::page

REGISTER_COMPONENT(ns_pick::page::pick_ani_jewel);
