/*
 * Fills one tile from a reward: the rarity colour of its background, its picture or portrait, and
 * the count text. set_info stores the reward, resets the parts through show_contents and then sets
 * those that depend on the reward, so the reset has to come first. A subclass can call
 * show_contents(false) afterwards to blank the tile and draw something else in its place, while
 * reward() still gives the stored reward.
 */
#include "game/economy/rewards/screens/list_item.h"

#include "engine/base/format_text.h"
#include "engine/render/picture.h"
#include "engine/render/shape.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/app/game_enum.h"
#include "game/core/node_helpers.h"
#include "game/core/text/markup.h"
#include "game/economy/goods/goods_mgr.h"
#include "game/economy/goods/goods_type.h"
#include "game/economy/goods/util_str.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/roster/soldiers/soldier_mgr.h"

REGISTER_COMPONENT(ns_item::list_item);

namespace ns_item {

using ns_reward::reward_data;

// Whole soldiers and soldier pieces share the tier of the soldier they belong to; the portrait is
// for whole soldiers alone.
static bool is_soldier(ns_reward::reward_enum::type in_type) {
    using type = ns_reward::reward_enum::type;
    return in_type == type::SOLDIER || in_type == type::SOLDIER_PIECE;
}

// 0 (plain) to 3 (rarest). It only colours the tile.
static int tile_tier(const reward_data& in_reward) {
    using type = ns_reward::reward_enum::type;
    using goods = ns_goods::goods_enum::goods_type;
    // Grade 0 gives tier 1, grade 2 gives tier 3.
    if (is_soldier(in_reward.type()))
        return static_cast<int>(ns_unit::soldier::soldier_mgr::instance().get_grade(in_reward.index())) + 1;
    if (in_reward.type() == type::GOODS_ETC) return 0;
    if (in_reward.type() != type::GOODS) return 2;
    // The index is read as a goods_type from here on, since the types that number their entries
    // differently have returned above.
    switch (static_cast<goods>(in_reward.index())) {
        case goods::GOLD:
        case goods::SOLDIER_EXP:
        case goods::EQUIPMENT_HERO_LEVELUP_ATK:
        case goods::EQUIPMENT_HERO_LEVELUP_DEF:
        case goods::EQUIPMENT_HERO_LEVELUP_HIT:
        case goods::EQUIPMENT_HERO_LEVELUP_RANDOM: return 1;
        case goods::RUBY:
        case goods::DIA:
        case goods::PICK_KEY_SOLDIER_S:
        case goods::PICK_KEY_SOLDIER_S_SELECT: return 3;
        default: return 2;
    }
}

void list_item::bind(binder& b) {
    b.part("picture", img_pic_);
    b.optional_part("portrait", img_portrait_);
    b.optional_part("medallion", medallion_);
    b.part("count", txt_count_);
    b.value("tier_colors", tier_colors_);
    b.value("use_bg", use_bg_);
}

void list_item::init() { img_bg_ = body().get<shape>(); }

bool list_item::set_info(const reward_data& in_reward, const list_item_options& in_options) {
    // An invalid reward returns before anything changes, so the tile keeps its earlier reward and
    // look.
    if (!in_reward.is_valid()) return false;
    reward_ = in_reward;
    // Also undoes an earlier show_contents(false) on a reused tile. It shows the count as well,
    // which show_value may hide again below.
    show_contents(true);
    // As a size_t, a negative tier becomes huge and fails the range check below. A tier without a
    // colour leaves the fill as it is: tier 3 needs four entries in tier_colors.
    const size_t tier = tile_tier(reward_);
    if (img_bg_ && tier < tier_colors_.size()) img_bg_->set_fill(tier_colors_[tier]);
    const bool is_portrait = img_portrait_ && reward_.type() == ns_reward::reward_enum::type::SOLDIER;
    set_img(is_portrait ? img_portrait_ : img_pic_, ns_reward::reward_mgr::instance().get_pic(reward_));
    set_visible_obj(img_pic_, !is_portrait);
    set_visible_obj(img_portrait_, is_portrait);
    set_visible_obj(medallion_, is_portrait);
    set_text(txt_count_, str_count(in_options));
    set_visible_obj(txt_count_, in_options.show_value);
    // Applies to tiles that have a portrait but no medallion. Both alignments are set, so a tile
    // reused for goods after a soldier gets its centred count back.
    if (txt_count_ && img_portrait_ && !medallion_) {
        text_style style = txt_count_->style();
        style.align = is_portrait ? alignment::BOTTOM_RIGHT : alignment::BOTTOM;  // clear of the face
        txt_count_->set_style(style);
    }
    return true;
}

void list_item::show_contents(bool in_is_visible) {
    // The background shape sits on the tile's own node, which also holds the other parts, so it is
    // made transparent instead of being hidden.
    set_alpha(img_bg_, in_is_visible && use_bg_);
    set_visible_obj(img_pic_, in_is_visible);
    // Hidden in both cases; set_info shows the portrait and medallion afterwards if the reward is
    // a soldier.
    set_visible_obj(img_portrait_, false);
    set_visible_obj(medallion_, false);
    set_visible_obj(txt_count_, in_is_visible);
}

std::string list_item::str_count(const list_item_options& in_options) const {
    std::string text(in_options.mark);
    text += reward_.str_value();
    if (in_options.show_have) {
        const BBNumber owned =
            ns_goods::goods_mgr::instance().get_value_infinity(reward_.type(), reward_.index());
        // Owning exactly the needed amount is enough: 1200 of 1200 stays uncoloured, 1199 does
        // not.
        const bool is_short = owned < reward_.value();
        const auto [has, needs] =
            ns_goods::util_str::str_owned_and_needed(owned, reward_.value(), in_options.is_exact);
        // Replaces the text built so far, mark included. Only the owned part is coloured.
        text = str_color(has, is_short ? game_enum::STR_COLOR_STAT_DOWN : "") + "/" + needs;
    }
    // Goes below whichever text was built above; a bonus of zero adds no second line.
    if (in_options.bonus > 0) text += "\n" + str_emphasis(format_text("(+{0})", in_options.bonus.ToString()));
    return text;
}

}  // namespace ns_item
