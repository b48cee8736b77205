/*
 * Fills the two kinds of talk box from a talk_line and leaves the gradual reveal to talk_typing.
 * Both kinds pass through set_desc(), which stores the plain text, rebuilds the label with or
 * without the marker and then types or completes it. init() has to run before a line is set,
 * because it creates the typing helper that this path dereferences.
 */
#include "game/tutorial/screens/talk.h"

#include "engine/base/clocks.h"
#include "engine/render/picture.h"
#include "engine/scene/binder.h"
#include "engine/scene/component_kind.h"
#include "engine/text/label.h"
#include "game/battle/scene_objects/figures/unit_ui.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/node_helpers.h"
#include "game/meta/soldiers/widgets/obj_unit.h"
#include "game/tutorial/tutorial_mgr.h"

namespace ns_tutorial {

REGISTER_COMPONENT(ns_tutorial::talk_simple);
REGISTER_COMPONENT(ns_tutorial::talk);

namespace {
constexpr std::string_view STR_INDICATOR = "\u00a0<size=75%>▼</size>";  // never alone on a line
// Counts the triangle alone. The no-break space before it belongs to the text, so blinking hides
// just the triangle.
constexpr int COUNT_INDICATOR = 1;
constexpr int FRAMES_STILL_SHOWING = 2;
}  // namespace

void talk_simple::bind(binder& b) {
    b.part("txt_desc", txt_desc_);
    b.value("sec_per_char", sec_per_char_);
}

void talk_simple::init() { typing_.emplace(*this, txt_desc_, sec_per_char_); }

void talk_simple::became_inactive() { frame_disabled_ = clocks::frame(); }

// Every step hides the box first. Guidance that several steps in a row show is typed only once.
void talk_simple::set_info(const talk_line& in_line) {
    // A box hidden in frame 100 still counts as showing in frames 100 and 101, but not in 102,
    // where the difference reaches 2. A box that was never hidden has -1 and counts as showing
    // too; its first line is typed anyway, since it differs from the empty str_current_.
    const bool is_still_showing =
        frame_disabled_ < 0 || clocks::frame() - frame_disabled_ < FRAMES_STILL_SHOWING;
    set_desc(in_line, !is_still_showing || in_line.text != str_current_);
}

void talk_simple::set_desc(const talk_line& in_line, bool in_is_typed) {
    set_font_serif(txt_desc_, in_line.use_font_serif);
    str_current_ = in_line.text;
    apply_text();
    if (in_is_typed)
        typing_->play();
    else
        typing_->skip();
}

void talk_simple::set_indicator_enable(bool in_is) {
    if (std::exchange(is_indicator_enable_, in_is) != in_is) apply_text();
}

void talk_simple::apply_text() {
    const bool has_indicator = is_indicator_enable_ && !str_current_.empty();
    set_text(txt_desc_, has_indicator ? str_current_ + std::string(STR_INDICATOR) : str_current_);
    // The count must be set before play() runs, or the marker would be typed as part of the text.
    typing_->set_indicator_count(has_indicator ? COUNT_INDICATOR : 0);
}

void talk::bind(binder& b) {
    talk_simple::bind(b);
    b.part("txt_name", txt_name_);
    b.optional_part("obj_unit", obj_unit_);
    b.optional_part("img_portrait", img_portrait_);
}

void talk::set_info(const talk_line& in_line) {
    set_font_serif(txt_name_, in_line.use_font_serif);
    set_text(txt_name_, in_line.name,
             ns_unit::unit_mgr::str_unit_name_with_job(in_line.unit_type, in_line.unit_index));
    // Dialogue is typed even when it repeats the previous text, unlike guidance.
    set_desc(in_line, true);
    set_img(img_portrait_, in_line.portrait);

    set_visible_obj(obj_unit_, in_line.is_unit_visible);
    // Stays false without a figure, for a hidden unit, or when the figure rejects the unit; the
    // figure is then hidden again below.
    is_figure_talking_ =
        obj_unit_ && in_line.is_unit_visible &&
        obj_unit_->set_info(in_line.unit_type, in_line.unit_index, 1, ns_unit::unit_enum::model_type::MID);
    if (is_figure_talking_)
        obj_unit_->obj()->ani_play("talk", true);
    else
        set_visible_obj(obj_unit_, false);
}

void talk::update() {
    // Acts once, on the first update after the typing ends, whether it ran out or was skipped.
    if (!is_figure_talking_ || is_typing()) return;
    is_figure_talking_ = false;
    if (obj_unit_) obj_unit_->ani_idle();
}

}  // namespace ns_tutorial
