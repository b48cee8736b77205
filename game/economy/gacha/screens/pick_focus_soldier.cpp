/*
 * Steps through a list of soldier rows with one position that taps and the timer share. set_info
 * rewinds it and shows the first soldier; onBgClick shows the next or closes the popup when none
 * is left. The automatic wait ends in that same onBgClick, so both modes advance and close by one
 * path.
 */
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/containers/args.h"
#include "game/core/node_helpers.h"
#include "game/device/sound/sound_helper.h"
#include "game/economy/gacha/pick_mgr.h"
#include "game/economy/gacha/screens/brief_info.h"
#include "game/meta/soldiers/widgets/obj_unit.h"
#include "game/roster/soldiers/tables/soldier_data.h"
#include "game/ui/popups/popup.h"

namespace ns_pick::focus {

using ns_unit::soldier::soldier_data;

// Presents soldiers one after another. A tap, or some seconds of an automatic one, brings the next. Opened
// with their rows and whether it is automatic.
class pick_focus_soldier : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("figure", obj_unit_);
        b.part("brief_info", brief_info_);
        b.part("txt_count", txt_count_);
    }

    bool set_info(const args& in_args) override {
        // The list holds pointers to rows that the popup doesn't own, so the rows must outlive it.
        rows_ = convert_to_type<std::vector<const soldier_data*>>(in_args, 0);
        is_auto_ = convert_to_type<bool>(in_args, 1);
        position_ = -1;
        return !rows_.empty() && show_next();
    }

    void onBgClick() override {
        if (!did_click() && !show_next()) hide();
    }

  protected:
    bool hide_internal() override {
        // Raised here and not in onBgClick, so that a close by another route through hide_internal
        // is announced too.
        pick_mgr::instance().event_focus_closed.raise();
        return popup::hide_internal();
    }

  private:
    static constexpr float TIME_AUTO_NEXT = 3;  // real seconds

    bool show_next() {
        using ns_unit::unit_enum;
        // Ends the wait of the previous soldier. Without this, a tap after 2 seconds would leave
        // the next soldier only 1 second before the old timer fired.
        stop(timer_);
        if (position_ + 1 >= std::ssize(rows_)) return false;
        // Moves first, then reads: from -1 this gives row 0, and the counter below shows 1/3 for a
        // list of three.
        const soldier_data& row = *rows_[++position_];
        set_text(txt_count_, format_text("{0}/{1}", position_ + 1, rows_.size()));
        set_visible_obj(txt_count_, rows_.size() > 1);
        if (obj_unit_->set_info_soldier(row.index, 1, unit_enum::model_type::NORMAL))
            obj_unit_->ani_pick_show();
        set_visible_obj(brief_info_, false);  // it arrives anew
        brief_info_->set_info(row, false);
        set_visible_obj(brief_info_, true);
        ns_sound::sound_helper::instance().play_effect_voice(unit_enum::unit_type::SOLDIER, row.index,
                                                             ns_sound::sound_enum::voice_type::APPEAR, true);
        if (is_auto_) timer_ = start(go_on());
        return true;
    }

    routine go_on() {
        // Counted in real time, so a changed game speed doesn't alter how long a soldier stays.
        co_await real_seconds(TIME_AUTO_NEXT);
        onBgClick();
    }

    ref<ns_unit_ui::obj_unit> obj_unit_;
    ref<page::brief_info> brief_info_;
    ref<label> txt_count_;
    std::vector<const soldier_data*> rows_;
    int position_ = -1;
    bool is_auto_ = false;
    routine_handle timer_;
};

}  // namespace ns_pick::focus

REGISTER_COMPONENT(ns_pick::focus::pick_focus_soldier);
