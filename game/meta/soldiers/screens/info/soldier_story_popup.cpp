/*
 * Shows a soldier's story text with its name and figure. set_info does all the work in one pass,
 * and nothing listens for later changes.
 */
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/scroll_view.h"
#include "game/core/containers/args.h"
#include "game/meta/soldiers/widgets/obj_unit.h"
#include "game/roster/soldiers/soldier_mgr.h"
#include "game/roster/soldiers/util_str.h"
#include "game/ui/popups/popup.h"

namespace ns_soldier_ui::story {

using namespace ns_unit::soldier;

// A soldier's background story. Opened with the soldier index.
class soldier_story_popup : public ns_popup::popup {
  public:
    void bind(binder& b) override {
        popup::bind(b);
        b.part("title", txt_title_);
        b.part("txt_story", txt_story_);
        b.part("scroll", scroll_);
        b.part("figure", obj_unit_);
    }

    bool set_info(const args& in_args) override {
        // A missing argument becomes -1 and goes through the same lookup as any other index.
        const soldier_data* row = soldier_mgr::instance().get_data(convert_to_type(in_args, 0, -1));
        // The null test must come first, since has_story takes the row itself. btn_story asks
        // has_story before it offers the popup, but other callers may not.
        if (!row || !util_str::has_story(*row)) return false;
        set_text(txt_title_, soldier_mgr::instance().str_name(row->index));
        set_text(txt_story_, util_str::str_story(*row));
        obj_unit_->set_info_soldier(row->index, 1, ns_unit::unit_enum::model_type::MID);
        // Set after the new text, so that a scroll position left by an earlier story doesn't carry
        // over.
        scroll_->set_position_y(1);
        return true;
    }

  private:
    ref<label> txt_title_, txt_story_;
    ref<scroll_view> scroll_;
    ref<ns_unit_ui::obj_unit> obj_unit_;
};
REGISTER_COMPONENT(ns_soldier_ui::story::soldier_story_popup);

}  // namespace ns_soldier_ui::story
