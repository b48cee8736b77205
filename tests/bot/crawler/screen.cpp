#include "tests/bot/crawler/screen.h"

#include <filesystem>

#include "engine/base/format_text.h"
#include "engine/host/live_path.h"
#include "engine/render/canvas.h"
#include "engine/render/group.h"
#include "engine/render/picture.h"
#include "engine/render/renderer.h"
#include "engine/scene/node.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"
#include "engine/ui/pointers.h"
#include "engine/ui/scroll_view.h"
#include "game/ui/popups/popup.h"
#include "game/ui/popups/popup_mgr.h"
#include "game/ui/popups/util_popup_info.h"

namespace bot::screen {

namespace {

using ns_popup::popup_enum;
using ns_popup::popup_mgr;
using ns_popup::util_popup_info;

// Where a control is probed, as shares of its size from the centre.
constexpr vec2 PROBES[] = {{0, 0}, {-0.3f, 0.3f}, {0.3f, -0.3f}, {0, -0.45f}, {0, 0.45f}, {-0.49f, 0}};
constexpr vec2 FIGURE_UNITS{100, 240};  // stands in for the size of a monster, which has no rectangle
constexpr std::string_view TOUCH_EFFECT = "touch";

template <class Target>
bool reacts_as(const node& in_node) {
    return std::ranges::any_of(in_node.components(), [](component* each) {
        return each->part_in_drawing() <= component::role::DRAWABLE && dynamic_cast<Target*>(each) &&
               each->is_enabled();
    });
}

void collect_controls(const node& in_top, std::vector<node*>& out) {
    for (node* each : in_top.children()) {
        if (!each->is_active()) continue;
        if (reacts_as<press_target>(*each) || reacts_as<drag_target>(*each)) out.push_back(each);
        collect_controls(*each, out);
    }
}

bool reaches(const node& in_hit, const node& in_control) {
    if (!in_hit.is_below(in_control)) return false;
    const bool takes_taps = reacts_as<press_target>(in_control);
    for (const node* each = &in_hit; each != &in_control; each = each->parent()) {
        if (takes_taps && reacts_as<press_target>(*each)) return false;
    }
    for (const node* each = &in_hit; each; each = each->parent()) {
        if (const auto* rules = each->get<group>(); rules && !rules->is_usable()) return false;
    }
    return !in_control.get<ns_popup::popup>() || &in_hit == &in_control;  // only its backdrop reacts
}

void mix(size_t& inout_hash, size_t in_value) { inout_hash = (inout_hash ^ in_value) * 1099511628211u + 1; }

}  // namespace

const node* top_popup() {
    const auto& popups = popup_mgr::instance();
    const auto indices = popups.index_list();
    for (auto each = indices.rbegin(); each != indices.rend(); ++each) {
        if (util_popup_info::get_layer(*each) != popup_enum::layer::NOTICE ||
            util_popup_info::is_real_popup(*each))
            return &popups.get_item(*each)->body();
    }
    return nullptr;
}

std::string top() {
    const node* popup = top_popup();
    return popup ? popup->name() : scenes::current();
}

std::vector<std::string> open() {
    std::vector<std::string> names{scenes::current()};
    const auto& popups = popup_mgr::instance();
    for (const auto index : popups.index_list()) names.push_back(popups.get_item(index)->body().name());
    return names;
}

std::vector<std::string> shipped() {
    std::vector<std::string> names;
    for (auto& each : std::filesystem::directory_iterator("content/scenes"))
        names.push_back(each.path().stem());
    for (int i = 0; i < static_cast<int>(popup_enum::index::END); ++i) {
        const auto* info = util_popup_info::get_item(static_cast<popup_enum::index>(i));
        const std::filesystem::path file = info ? format_text("content/prefab/{}.xml", info->path) : "";
        if (std::filesystem::exists(file)) names.push_back(file.stem());
    }
    std::ranges::sort(names);
    return names;
}

bool is_home() { return top() == "lobby" && live_path::first_touchable("btn_adventure") && !is_changing(); }

bool is_changing() {
    const auto& popups = popup_mgr::instance();
    const auto is_fading = [&](auto in_index) {
        return util_popup_info::is_real_popup(in_index) &&
               popups.get_item(in_index)->state() != popup_enum::state::NORMAL;
    };
    return scenes::is_loading() || std::ranges::any_of(popups.index_list(), is_fading) ||
           live_path::first("covers/*");
}

std::vector<node*> controls(const node* in_below) {
    std::vector<node*> found;
    collect_controls(in_below ? *in_below : scenes::root(), found);
    if (!in_below) collect_controls(scenes::forever(), found);
    return found;
}

std::optional<vec2> touch_point(const node& in_control) {
    const vec2 centre = live_path::on_screen(in_control);
    const vec2 size = (in_control.rect() ? in_control.rect()->local_area().size() : FIGURE_UNITS) *
                      canvas::pixels_per_unit();
    for (const vec2 probe : PROBES) {
        const vec2 point = centre + vec2{probe.x * size.x, probe.y * size.y};
        if (!area::from_corners({}, renderer::screen()).contains(point)) continue;
        const auto hits = pointers::under(point);
        if (!hits.empty() && reaches(*hits.front(), in_control)) return point;
    }
    return {};
}

size_t hash_of(const node& in_top, digits in_digits) {
    size_t hash = std::hash<std::string>{}(in_top.name());
    for (component* each : in_top.components()) {
        for (const char letter : each->readable_text()) {
            const bool is_digit = letter >= '0' && letter <= '9';
            if (!is_digit || in_digits == digits::COUNT) mix(hash, static_cast<size_t>(letter));
        }
        if (each->part_in_drawing() != component::role::DRAWABLE) continue;
        if (const auto* image = dynamic_cast<picture*>(each))
            mix(hash, std::bit_cast<size_t>(image->shown()));
        if (const auto* list = dynamic_cast<scroll_view*>(each); list && in_digits == digits::COUNT)
            mix(hash, std::bit_cast<size_t>(list->position()));
    }
    for (const node* each : in_top.children()) {
        if (each->is_active() && each->name() != TOUCH_EFFECT) mix(hash, hash_of(*each, in_digits));
    }
    return hash;
}

size_t hash() {
    size_t hash = hash_of(scenes::root(), digits::COUNT);
    mix(hash, hash_of(scenes::forever(), digits::COUNT));
    return hash;
}

}  // namespace bot::screen
