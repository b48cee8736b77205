#include "engine/input/input.h"
#include "engine/scene/binder.h"
#include "engine/text/label.h"
#include "engine/ui/text_field.h"
#include "game/core/text/util_convert.h"

namespace ns_scene_test {

// A developer form for damage values. The tab key cycles through its "input" parts. Its calculate button has
// no effect; the damage test popup runs the real formula.
class scene_test_damage : public component {
  public:
    void bind(binder& b) override;
    void init() override { set_text(txt_result_, ""); }
    void update() override;

    static float get_value(const ref<text_field>& in_field) {
        return in_field ? convert_to_float(in_field->text(), 0) : 0;
    }

  private:
    void onCalcClick() {}

    ref<label> txt_result_;
    std::vector<ref<text_field>> input_items_;
};
REGISTER_COMPONENT(ns_scene_test::scene_test_damage);

void scene_test_damage::bind(binder& b) {
    b.part("txt_result", txt_result_);
    b.parts("input", input_items_);
    b.action("onCalcClick", &scene_test_damage::onCalcClick);
}

void scene_test_damage::update() {
    if (!input::is_pressed("tab") || input_items_.empty()) return;
    size_t next = 0;
    for (size_t i = 0; i + 1 < input_items_.size(); ++i) {
        if (input_items_[i] && input_items_[i]->has_focus() && input_items_[i + 1]) next = i + 1;
    }
    if (input_items_[next]) input_items_[next]->focus();
}

}  // namespace ns_scene_test
