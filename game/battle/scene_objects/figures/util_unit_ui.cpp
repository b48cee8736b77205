/*
 * Turns a unit's type and index into a placed and labelled screen figure. The type's manager
 * supplies a template path, the template is made under the parent, and the options then set its
 * placement, indices and button. Any step that fails leads to the same null result.
 */
#include "game/battle/scene_objects/figures/util_unit_ui.h"

#include "engine/scene/prefab.h"
#include "engine/scene/rectangle.h"
#include "game/battle/scene_objects/figures/unit_ui.h"
#include "game/battle/units/unit_mgr.h"
#include "game/core/node_helpers.h"
#include "game/roster/hero/hero_mgr.h"
#include "game/roster/soldiers/soldier_mgr.h"

namespace ns_unit::util_unit_ui {

namespace {

// An empty path means that there is no figure. For a hero the index only has to have a row; the
// skin index picks the template.
std::string get_ui_path(unit_enum::unit_type in_type, int in_index, const options& in_options) {
    if (!unit_mgr::get_unit_local_data(in_type, in_index)) return {};
    if (in_type == unit_enum::unit_type::SOLDIER)
        return soldier::soldier_mgr::instance().get_ui_path(in_index, in_options.model_type);
    if (in_type == unit_enum::unit_type::HERO)
        return hero::hero_mgr::instance().get_ui_path(in_options.skin_index, in_options.model_type);
    return {};
}

}  // namespace

unit_ui* make_unit_ui(unit_enum::unit_type in_type, int in_index, node& in_parent,
                      const options& in_options) {
    const std::string path = get_ui_path(in_type, in_index, in_options);
    const prefab* source = path.empty() ? nullptr : prefab::find(path);
    node* made = source ? source->make(in_parent) : nullptr;
    auto* figure = made && made->rect() ? made->get<unit_ui>() : nullptr;
    // A template without a rectangle or a unit_ui is no use as a figure, so what was made is
    // removed from the parent again. Here made can also be null.
    if (!figure) {
        dispose(made);
        return nullptr;
    }
    // Anchors go first because the anchored position is measured from them.
    made->rect()->set_anchors(in_options.anchor_min, in_options.anchor_max);
    made->rect()->set_anchored_position(in_options.position);
    made->set_scale(in_options.scale);
    figure->unit_type = in_type;
    figure->unit_index = in_index;
    figure->weapon_index = in_options.weapon_index;
    figure->skin_index = in_options.skin_index;
    figure->set_btn_interactable(in_options.is_touch_enable);
    return figure;
}

}  // namespace ns_unit::util_unit_ui
