/*
 * Reads the live node tree to tell a bot which screen it is on, what it can touch there and
 * whether something changed. The search for controls walks down the active children of the scene
 * roots, and a control is then probed with the engine's own hit test for a point that really
 * reaches it. Both this search and the hashes ask for class traits through one cache. A rough hash
 * serves to recognise a screen again, an exact one to notice a small change. Apart from the wait,
 * which runs frames, nothing here advances the game.
 */
#include "tests/bot/crawler/screen.h"

#include <filesystem>

#include "engine/base/format_text.h"
#include "engine/host/game_host.h"
#include "engine/host/live_path.h"
#include "engine/render/canvas.h"
#include "engine/render/group.h"
#include "engine/render/picture.h"
#include "engine/render/renderer.h"
#include "engine/render/shape.h"
#include "engine/scene/node.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/scenes.h"
#include "engine/ui/button.h"
#include "engine/ui/pointers.h"
#include "engine/ui/scroll_view.h"
#include "game/ui/popups/popup.h"
#include "game/ui/popups/popup_index.h"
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
constexpr std::string_view TOUCH_EFFECT = "touch_particle";

// What a component's class is, cached because every look at the screen asks it of thousands of components.
struct class_traits {
    // The initialiser in traits_of fills these by position, so a new or moved field must be moved
    // there too.
    bool takes_taps, takes_drags, is_picture, is_shape, is_list, is_button;
};

template <class T>
bool is_a(component* in_component) {
    return dynamic_cast<T*>(in_component);
}

// Keyed by the dynamic type, so the casts run once for a class and not for each object. The
// reference stays valid while the map grows, because unordered_map doesn't move its elements. The
// map has no lock, so keep the calls on one thread.
const class_traits& traits_of(component* in_component) {
    static std::unordered_map<const std::type_info*, class_traits> known;
    const auto [found, is_new] = known.try_emplace(&typeid(*in_component));
    if (is_new) {
        found->second = {is_a<press_target>(in_component), is_a<drag_target>(in_component),
                         is_a<picture>(in_component),      is_a<shape>(in_component),
                         is_a<scroll_view>(in_component),  is_a<button>(in_component)};
    }
    return found->second;
}

// The trait belongs to the class and can be cached, but being enabled belongs to the object and is
// asked anew.
bool has(const node& in_node, bool class_traits::* in_trait) {
    return std::ranges::any_of(in_node.components(), [&](component* each) {
        return traits_of(each).*in_trait && each->is_enabled();
    });
}

void collect_controls(const node& in_top, std::vector<node*>& out) {
    for (node* each : in_top.children()) {
        // An inactive node hides its whole subtree, so the walk doesn't go below it.
        if (!each->is_active()) continue;
        if (has(*each, &class_traits::takes_taps) || has(*each, &class_traits::takes_drags))
            out.push_back(each);
        // Goes on below a control that was found, since controls can nest. Parents therefore come
        // before their children in the list, which uncovered_controls relies on.
        collect_controls(*each, out);
    }
}

// Tells whether a touch that lands on in_hit is handled by in_control, given that the hit may be a
// mere picture or label inside it.
bool reaches(const node& in_hit, const node& in_control) {
    if (!in_hit.is_below(in_control)) return false;
    const bool takes_taps = has(in_control, &class_traits::takes_taps);
    // A nested node that takes taps would get the tap first. For a control that takes drags alone
    // this doesn't matter, so the loop then rejects nothing.
    for (const node* each = &in_hit; each != &in_control; each = each->parent()) {
        if (takes_taps && has(*each, &class_traits::takes_taps)) return false;
    }
    // This walk goes past the control up to the root, because an unusable group anywhere above
    // also blocks the touch.
    for (const node* each = &in_hit; each; each = each->parent()) {
        if (const auto* rules = each->get<group>(); rules && !rules->is_usable()) return false;
    }
    return !in_control.get<ns_popup::popup>() || &in_hit == &in_control;  // only its backdrop reacts
}

// The result depends on the order of the values. Adding 1 keeps a zero hash from staying zero when
// zeros are mixed in; overflow just wraps, as size_t is unsigned.
void mix(size_t& inout_hash, size_t in_value) { inout_hash = (inout_hash ^ in_value) * 1099511628211u + 1; }

// Hashes the raw bytes, so a type with padding could give different hashes for equal values.
template <class T>
void mix_bytes(size_t& inout_hash, const T& in_value) {
    mix(inout_hash,
        std::hash<std::string_view>{}({reinterpret_cast<const char*>(&in_value), sizeof in_value}));
}

enum class detail { ROUGH, EXACT };  // a rough hash leaves out numbers, colours and states

// Covers this node alone; look_of and add_to_snapshot do the descent.
size_t hash_of(const node& in_node, detail in_detail) {
    size_t hash = std::hash<std::string>{}(in_node.name());
    for (component* each : in_node.components()) {
        for (const char letter : each->readable_text()) {
            // The filter goes letter by letter, so "Wave 12" and "Wave 13" look alike in a rough
            // hash, and so do "950" and "1.2K". A K or M inside a word is dropped as well.
            const bool is_numeric = std::string_view("0123456789.,KM").find(letter) != std::string_view::npos;
            if (!is_numeric || in_detail == detail::EXACT) mix(hash, static_cast<size_t>(letter));
        }
        const class_traits& traits = traits_of(each);
        // Not a sprite's address, which differs between the processes that load it.
        if (const sprite* shown = traits.is_picture ? static_cast<picture*>(each)->shown() : nullptr)
            mix_bytes(hash, shown->held);
        if (in_detail == detail::ROUGH) continue;
        if (traits.is_shape) mix_bytes(hash, static_cast<shape*>(each)->form().fill);
        if (traits.is_list) mix_bytes(hash, static_cast<scroll_view*>(each)->position());
        if (traits.is_button) mix(hash, static_cast<button*>(each)->now() == button::state::SELECTED);
    }
    return hash;
}

// The top itself isn't recorded. The particle of a touch is left out, or the tap itself would look
// like an effect of the control.
void add_to_snapshot(const node& in_top, snapshot& out) {
    for (const node* each : in_top.children()) {
        if (!each->is_active() || each->name() == TOUCH_EFFECT) continue;
        out[each] = hash_of(*each, detail::EXACT);
        add_to_snapshot(*each, out);
    }
}

}  // namespace

const node* top_popup() {
    const auto& popups = popup_mgr::instance();
    const auto indices = popups.index_list();
    // Goes from the back of the list, where the newest popup is, and passes over notices that
    // aren't real popups.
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
        // An index without info gets an empty path, which doesn't exist and so is skipped. Two
        // indices that share a template would list its name twice.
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
    // The node may be missing, hence the null check below. One active child is enough to count as
    // a change in progress.
    const node* covers = scenes::forever().child("covers");
    return scenes::is_loading() || std::ranges::any_of(popups.index_list(), is_fading) ||
           (covers && std::ranges::any_of(covers->children(), &node::is_active));
}

std::vector<node*> controls(const node* in_below) {
    std::vector<node*> found;
    collect_controls(in_below ? *in_below : scenes::root(), found);
    if (!in_below) collect_controls(scenes::forever(), found);
    return found;
}

std::vector<node*> uncovered_controls() {
    std::vector<node*> found = controls();
    // The cut below drops what precedes the popup in the tree and keeps the popup itself. It needs
    // the popup's own node to be among the controls: if find came to the end, the list would be
    // emptied.
    const node* top = top_popup();
    // The lobby's tab bar is drawn over the menu pages, although it comes before them in the tree.
    if (top && top->get<shape>() && top->get<ns_popup::popup>()->layer() != popup_enum::layer::MENU)
        found.erase(found.begin(), std::ranges::find(found, top));
    return found;
}

// Tries the probes in order and returns the first that works, so the centre is preferred. A
// control of 100 by 40 pixels centred at (200, 100) is next tried at (170, 112). Nothing is
// returned if it is off the screen or covered at all the probes.
std::optional<vec2> touch_point(const node& in_control) {
    const vec2 centre = live_path::on_screen(in_control);
    const vec2 size = (in_control.rect() ? in_control.rect()->local_area().size() : FIGURE_UNITS) *
                      canvas::pixels_per_unit();
    for (const vec2 probe : PROBES) {
        const vec2 point = centre + vec2{probe.x * size.x, probe.y * size.y};
        if (!area::from_corners({}, renderer::screen()).contains(point)) continue;
        // Only the front hit is looked at, so something drawn over the control makes this probe
        // fail.
        const auto hits = pointers::under(point);
        if (!hits.empty() && reaches(*hits.front(), in_control)) return point;
    }
    return {};
}

// Inactive children are left out, but in_top is hashed even if it is inactive itself. The order of
// siblings counts.
size_t look_of(const node& in_top) {
    size_t hash = hash_of(in_top, detail::ROUGH);
    for (const node* each : in_top.children()) {
        if (each->is_active()) mix(hash, look_of(*each));
    }
    return hash;
}

// The keys are bare addresses, and a node may be destroyed in a later frame: compare them between
// snapshots, but don't follow them.
snapshot take_snapshot() {
    snapshot nodes;
    add_to_snapshot(scenes::root(), nodes);
    add_to_snapshot(scenes::forever(), nodes);
    return nodes;
}

bool wait(game_host& inout_host, double in_seconds) {
    constexpr double LONG_FRAME_SEC = 0.1;
    // Ends at FRAME_SEC and not at zero, so that a rounding remainder doesn't cost another frame:
    // 0.4 seconds take four frames. A wait no longer than FRAME_SEC runs none.
    for (double left = in_seconds; left > game_host::FRAME_SEC; left -= LONG_FRAME_SEC) {
        // The clock is moved by the long frame less the normal one, which leaves room for the time
        // of the frame that follows.
        inout_host.clock().pass(LONG_FRAME_SEC - game_host::FRAME_SEC);
        if (!inout_host.frame()) return false;
    }
    return true;
}

}  // namespace bot::screen
