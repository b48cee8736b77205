/*
 * Turns a grade into a badge: a background coloured by the grade's number, and its letter on top.
 */
#include "game/meta/soldiers/widgets/obj_grade.h"

#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "game/core/node_helpers.h"
#include "game/roster/soldiers/util_str.h"
#include "game/ui/custom_color_img.h"

namespace ns_soldier_ui {

REGISTER_COMPONENT(ns_soldier_ui::obj_grade);

void obj_grade::bind(binder& b) {
    b.part("grade_bg", custom_color_bg_);
    b.part("grade_letter", txt_);
}

bool obj_grade::set_info(ns_unit::soldier::soldier_enum::grade in_grade) {
    using grade = ns_unit::soldier::soldier_enum::grade;
    if (in_grade == grade::NONE) return false;
    // Values from END on have no letter: the background is hidden and the text emptied, but the
    // call still returns true.
    const bool has_letter = in_grade < grade::END;
    set_visible_obj(custom_color_bg_, has_letter);
    set_color(custom_color_bg_, static_cast<int>(in_grade));
    set_text(txt_, has_letter ? ns_unit::soldier::util_str::str_grade(in_grade) : "");
    return true;
}

}  // namespace ns_soldier_ui
