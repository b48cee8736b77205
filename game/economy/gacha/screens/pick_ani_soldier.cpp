/*
 * Reveals soldiers and jewels in two ways. For a soldier, do_ani_pick plays the timeline of the
 * grade, show_result_after waits until shortly before its end, and do_show_result brings in the
 * figure and the card and starts the wait for the next result. A jewel or a repeated piece plays
 * the icon timeline instead. soldier_ and is_show_complete_ record the stage, and both the skip
 * handler and the clip listener rely on them.
 */
#include "engine/motion/mover.h"
#include "engine/motion/timeline.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "game/core/node_helpers.h"
#include "game/device/sound/sound_helper.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/economy/gacha/screens/brief_info.h"
#include "game/economy/gacha/screens/pick_ani_abstract.h"
#include "game/economy/rewards/reward_mgr.h"
#include "game/economy/rewards/reward_type.h"
#include "game/meta/soldiers/widgets/obj_unit.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/ui/effects/util_timeline.h"

namespace ns_pick::page {

using ns_reward::reward_data;
using ns_reward::reward_enum;
using ns_unit::soldier::soldier_data;
using ns_unit::soldier::soldier_enum;

// Each soldier steps out of the gate, after a build-up that is longer for a higher grade. A soldier who was
// already revealed in this draw, and a jewel, only get a short flash of their icon.
class pick_ani_soldier : public pick_ani_abstract {
  public:
    void bind(binder& b) override {
        pick_ani_abstract::bind(b);
        b.part("director_soldier_b", director_soldier_b_);
        b.part("director_soldier_a", director_soldier_a_);
        b.part("director_soldier_s", director_soldier_s_);
        b.part("director_icon", director_icon_);
        b.part("img_icon", img_icon_);
        b.part("obj_unit", obj_unit_);
        b.part("brief_info", brief_info_);
        b.value("speed_ani_soldier", speed_ani_soldier_);
        b.value("speed_ani_icon", speed_ani_icon_);
    }

    void listen() override {
        on(pick_mgr::instance().event_soldier_ani_pick_show_end, [this](int in_soldier_index) {
            // is_show_complete_ is tested first because it is set only while soldier_ points at a
            // row; during an icon soldier_ is null. The index test ignores the end of a clip that
            // belongs to another soldier.
            if (is_show_complete_ && !did_click() && in_soldier_index == soldier_->index) do_next_pick();
        });
    }

  private:
    // Game seconds. The figure appears this long before its timeline ends. Then it stays until its clip has
    // ended, but no longer than TIME_AUTO_NEXT. After a skip it has no clip.
    static constexpr float TIME_REVEAL_OFFSET = 0.5f, TIME_AUTO_NEXT = 3, TIME_AUTO_NEXT_SKIP = 1.2f;

    bool is_ani_type(reward_enum::type in_type) const override {
        return in_type == reward_enum::type::JEWEL || is_soldier_type(in_type);
    }
    static bool is_soldier_type(reward_enum::type in_type) {
        return in_type == reward_enum::type::SOLDIER || in_type == reward_enum::type::SOLDIER_PIECE;
    }

    // Looks only at results before the current one. With pieces of soldier 7 at positions 0 and 3,
    // the first gets the full reveal and the second gets the icon. An earlier whole soldier counts
    // as well.
    bool is_first_of_soldier(int in_soldier_index) const {
        const auto& results = draw_.results.items();
        return std::none_of(results.begin(), results.begin() + current_index_pick_,
                            [=](const reward_data& in) {
                                return is_soldier_type(in.type()) && in.index() == in_soldier_index;
                            });
    }

    bool do_ani_pick(const reward_data& in_reward) override {
        // Reset before anything plays, so that a clip ending late or a tap isn't taken as
        // belonging to a finished reveal.
        is_show_complete_ = false;
        is_new_ = in_reward.type() == reward_enum::type::SOLDIER;
        set_visible_obj(obj_unit_, false);
        set_visible_obj(brief_info_, false);

        // A whole soldier gets the full reveal even if a piece of the same one came earlier; a
        // piece gets it only on first sight.
        const bool shows_soldier =
            is_new_ || (is_soldier_type(in_reward.type()) && is_first_of_soldier(in_reward.index()));
        soldier_ =
            shows_soldier ? ns_unit::soldier::soldier_mgr::instance().get_data(in_reward.index()) : nullptr;
        if (soldier_) {
            // S and A have their own timelines; the remaining grades share the B one.
            const auto& director = soldier_->grade == soldier_enum::grade::S   ? director_soldier_s_
                                   : soldier_->grade == soldier_enum::grade::A ? director_soldier_a_
                                                                               : director_soldier_b_;
            // A 5-second timeline at speed 2 lasts 2.5 seconds, so the figure appears after 2.
            start(show_result_after(play_director(director, speed_ani_soldier_) - TIME_REVEAL_OFFSET));
            return true;
        }
        // Without a table row a whole soldier ends the show, while a piece carries on below with
        // its icon.
        if (is_new_) return false;
        set_img(img_icon_, ns_reward::reward_mgr::instance().get_pic(in_reward));
        do_next_pick_after(play_director(director_icon_, speed_ani_icon_));
        return true;
    }

    routine show_result_after(float in_seconds) {
        // A timeline that can't play reports 0, which makes the wait -0.5. Clamped to 0, it shows
        // the figure at once.
        co_await seconds(std::max(in_seconds, 0.0f));
        do_show_result(false);
    }

    void do_ani_skip() override {
        // During the build-up a tap only jumps ahead to the figure, and a second tap moves on. An
        // icon, or a figure already on show, is left with one tap.
        if (!soldier_ || is_show_complete_) return do_next_pick();
        // director_current_ was set by play_director, so this reaches the right timeline whatever
        // the grade.
        util_timeline::skip(director_current_);
        do_show_result(true);
    }

    void do_show_result(bool in_is_skip) {
        using ns_unit::unit_enum;
        is_show_complete_ = true;
        set_visible_obj(obj_unit_, true);
        if (obj_unit_ && obj_unit_->set_info_soldier(soldier_->index, 1, unit_enum::model_type::NORMAL))
            in_is_skip ? obj_unit_->ani_pick_show_skip() : obj_unit_->ani_pick_show();
        ns_sound::sound_helper::instance().play_effect_voice(unit_enum::unit_type::SOLDIER, soldier_->index,
                                                             ns_sound::sound_enum::voice_type::APPEAR, true);
        if (brief_info_) brief_info_->set_info(*soldier_, is_new_);
        set_visible_obj(brief_info_, true);
        auto* card_motion = brief_info_ ? brief_info_->body().get<mover>() : nullptr;
        if (in_is_skip && card_motion) card_motion->stop();  // or it would wait for the silhouette
        // Besides setting the time limit, this stops the routines still running. After a skip that
        // includes the pending show_result_after, which would otherwise present the same soldier a
        // second time. Without a skip, the end of the clip may bring the next result before the 3
        // seconds are over.
        do_next_pick_after(in_is_skip ? TIME_AUTO_NEXT_SKIP : TIME_AUTO_NEXT);
    }

    ref<timeline> director_soldier_b_, director_soldier_a_, director_soldier_s_, director_icon_;
    ref<picture> img_icon_;
    ref<ns_unit_ui::obj_unit> obj_unit_;
    ref<brief_info> brief_info_;
    float speed_ani_soldier_ = 2, speed_ani_icon_ = 3;

    const soldier_data* soldier_ = nullptr;  // null during an icon's reveal
    bool is_new_ = false;
    bool is_show_complete_ = false;  // the figure and the card are shown
};

}  // namespace ns_pick::page

REGISTER_COMPONENT(ns_pick::page::pick_ani_soldier);
