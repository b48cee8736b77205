/*
 * Draws a talent card from its table row and a number of copies, and plays the card's effects.
 * set_info stores the row and fills in the texts, the picture and the tier colour, then refresh
 * chooses between the owned face and the cover. show_normal turns the copies into stars and slots,
 * and the effects address these by index, so the face has to be built before they are played.
 */
#include "game/meta/collections/talents/screens/list_ability_card.h"

#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/backpack/model/items/util_str.h"
#include "game/core/node_helpers.h"
#include "game/meta/collections/talents/talent_info_mgr.h"
#include "game/meta/collections/talents/talent_mgr.h"
#include "game/ui/custom_color_img.h"

REGISTER_COMPONENT(ns_talent::list_ability_card);

namespace ns_talent {

namespace {

constexpr float APPEAR_DURATION = 0.25f;
constexpr float FILL_DURATION = 0.34f, FILL_SCALE_FROM = 3, FILL_PUNCH_SCALE = 0.3f,
                FILL_PUNCH_DURATION = 0.32f;
constexpr float MERGE_PUNCH_SCALE = 0.2f, MERGE_PUNCH_DURATION = 0.3f, MERGE_SHINE_DURATION = 0.6f;

// Vibrato times duration is kept at 1, so 0.32 seconds gives a vibrato of 3.125. The duration must
// be above zero because it is a divisor.
void punch_once(node& inout_node, float in_scale, float in_seconds) {
    tween::punch(inout_node, in_scale, in_seconds).vibrato(1 / in_seconds).elasticity(0.5f);
}

}  // namespace

void list_ability_card::bind(binder& b) {
    // One part is bound twice: as the node that is shown or hidden, and as the drawable that
    // carries the shine.
    b.part("normal", obj_normal_);
    b.part("normal", img_bg_);
    b.part("cover", obj_cover_);
    b.part("img_pic", img_pic_);
    b.part("txt_title", txt_title_);
    b.part("txt_tier", txt_tier_);
    b.rows("star", template_star_);
    b.rows("slot", template_slot_);
    b.action("onClick", &list_ability_card::onClick);
}

int list_ability_card::id() const { return data_ ? data_->id : -1; }

void list_ability_card::set_info(const talent_data& in_row) {
    // Only the address is kept, so the row has to outlive its use by this card.
    data_ = &in_row;
    const int tier = static_cast<int>(in_row.tier);
    for (auto* tinted : body().all_below<custom_color_img>()) tinted->set_color(tier);
    set_text(txt_tier_, ns_equipment::util_str::str_tier(tier, false));
    set_text(txt_title_, in_row.name());
    set_img(img_pic_, talent_mgr::instance().get_pic(in_row.id));
    refresh();
}

void list_ability_card::refresh() {
    if (const talent_info* owned = talent_info_mgr_my::instance().get_item(id()))
        show_normal(owned->count);
    else
        show_cover();
}

// The count need not be the player's current one: the pick reveal passes the copies from before
// the pick. Without a row or a gauge, both faces end up hidden.
void list_ability_card::show_normal(int in_count) {
    const auto gauge = data_ ? util_star::make_star_data(in_count, data_->star_max()) : std::nullopt;
    set_visible_obj(obj_cover_, false);
    set_visible_obj(obj_normal_, gauge.has_value());
    if (!gauge) return;
    make_stars(gauge->lv);
    make_slots(*gauge);
}

void list_ability_card::show_cover() {
    set_visible_obj(obj_normal_, false);
    set_visible_obj(obj_cover_, true);
}

void list_ability_card::make_stars(int in_stars) {
    dispose_game_obj_list(stars_);
    while (std::ssize(stars_) < in_stars) stars_.emplace_back(template_star_.make());
}

void list_ability_card::make_slots(const level_data& in_gauge) {
    dispose_game_obj_list(slots_);
    // If the next star takes 3 copies and 1 is there, three slots are made and only slot 0 is
    // filled. The current count is therefore also the index of the first empty slot.
    for (int i = 0; i < in_gauge.next_exp_from_current_lv(); ++i) {
        slots_.emplace_back(template_slot_.make());
        slots_.back()->child("fill")->set_active(i < in_gauge.current_exp_from_current_lv());
    }
}

void list_ability_card::play_amount_fill(int in_slot, float in_delay) {
    if (in_slot < 0 || in_slot >= std::ssize(slots_)) return;
    node* slot = slots_[in_slot].get();
    node* fill = slot->child("fill");
    // Hidden until the tween starts, or the fill would stand over its slot at three times its size
    // during the delay.
    fill->set_active(false);
    fill->set_scale(FILL_SCALE_FROM);
    tween::scale(fill, 1, FILL_DURATION)
        .ease(ease::OUT_BACK)
        .delay(in_delay)
        .real_time()
        .on_start(*this, [=] {
            fill->set_active(true);
            punch_once(*slot, FILL_PUNCH_SCALE, FILL_PUNCH_DURATION);
        });
}

void list_ability_card::play_star_appear(int in_first_star, float in_interval) {
    float delay = 0;
    // With five stars, a first star of 2 and an interval of 0.12, stars 2, 3 and 4 start at 0,
    // 0.12 and 0.24 seconds. Earlier stars keep their scale.
    for (int i = std::max(0, in_first_star); i < std::ssize(stars_); ++i, delay += in_interval) {
        stars_[i]->set_scale(0);
        tween::scale(stars_[i], 1, APPEAR_DURATION).ease(ease::OUT_BACK).delay(delay);
    }
}

void list_ability_card::play_shine_once(float in_duration) {
    const auto set_shine = [this](float in_position) {
        material look = img_bg_->look();
        look.shine = in_position;
        img_bg_->set_look(look);
    };
    // An earlier shine is stopped first, so that two tweens do not write the same value. The sweep
    // ends at 1, which is why on_end puts the normal shine back.
    tween_shine_.stop();
    tween_shine_ = tween::number(img_bg_, 0, 1, in_duration, set_shine).ease(ease::LINEAR).on_end(*this, [=] {
        set_shine(material::NORMAL.shine);
    });
}

void list_ability_card::play_merge() {
    if (!obj_normal_->is_active()) return;
    // The punch is relative to the card's own scale: a card shown at 0.5 gets a strength of 0.1.
    punch_once(body(), MERGE_PUNCH_SCALE * body().scale().x, MERGE_PUNCH_DURATION);
    play_shine_once(MERGE_SHINE_DURATION);
}

void list_ability_card::onClick() { talent_mgr::instance().show_detail(id()); }

}  // namespace ns_talent
