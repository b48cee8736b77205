/*
 * Keeps the two top nodes, one refilled with each scene and one that outlasts scene changes, and
 * drives the components' frames. A component first waits in the starting list, then joins the
 * update lists it has a use for, and leaves them when inactive. Destroyed objects are queued and
 * deleted together in free_queued(), after being taken off the frame lists. A scene change is
 * likewise only requested by load() and carried out in end_frame(), when no component is being
 * updated.
 */
#include "engine/scene/scenes.h"

#include <algorithm>
#include <vector>

#include "engine/assets/content.h"
#include "engine/base/clocks.h"
#include "engine/base/log.h"
#include "engine/scene/node.h"
#include "engine/scene/prefab.h"

struct scenes::state {
    struct leaving {
        ref<node> which;
        double end;
    };

    node* root = nullptr;
    node* forever = nullptr;
    std::string current;
    std::string wanted;
    int64_t wanted_at = 0;

    std::vector<component*> starting;
    std::vector<component*> updates, late_updates;
    std::vector<leaving> leaving_later;
    std::vector<node*> nodes_to_free;
    std::vector<component*> components_to_free;
};

scenes::state& scenes::all() {
    static auto& one = *new state;
    // The roots are made whenever they are missing, so the first use after clear() creates new
    // ones.
    if (!one.root) {
        auto make_root = [](const char* in_name) {
            auto* made = new node(in_name);
            made->is_active_ = true;
            return made;
        };
        one.root = make_root("scene");
        one.forever = make_root("forever");
    }
    return one;
}

node& scenes::root() { return *all().root; }
node& scenes::forever() { return *all().forever; }
const std::string& scenes::current() { return all().current; }

// ---- changing the scene

void scenes::load(std::string in_name) {
    // Another call before the change replaces the name and restarts the wait.
    all().wanted = std::move(in_name);
    all().wanted_at = clocks::frame();
}

bool scenes::is_loading() { return !all().wanted.empty(); }
float scenes::progress() { return is_loading() ? 0.5f : 1.0f; }

// ---- finding

namespace {
template <class Test>
node* find_node(const node& in_top, Test in_test) {
    for (node* each : in_top.children()) {
        // An inactive node hides its whole subtree. The top node itself isn't tested.
        if (!each->is_active()) continue;
        if (in_test(*each)) return each;
        if (node* found = find_node(*each, in_test)) return found;
    }
    return nullptr;
}
}  // namespace

node* scenes::find_by_tag(std::string_view in_tag) {
    auto has_tag = [in_tag](const node& each) { return each.tag() == in_tag; };
    node* found = find_node(root(), has_tag);
    return found ? found : find_node(forever(), has_tag);
}

node* scenes::find_by_name(std::string_view in_name) {
    auto has_name = [in_name](const node& each) { return each.name() == in_name; };
    node* found = find_node(root(), has_name);
    return found ? found : find_node(forever(), has_name);
}

// ---- frames

void scenes::join_frames(component& in_component) {
    auto join = [&](std::vector<component*>& inout_list, bool in_wants, bool& inout_is_in) {
        // The flag keeps a component from entering a list twice, which would update it twice a
        // frame.
        if (in_wants && !std::exchange(inout_is_in, true)) inout_list.push_back(&in_component);
    };
    // A component can be queued here more than once before its start; update() skips it once it is
    // started.
    if (!in_component.is_started_) {
        all().starting.push_back(&in_component);
        return;
    }
    join(all().updates, in_component.has_update_, in_component.is_in_updates_);
    join(all().late_updates, in_component.has_late_update_, in_component.is_in_late_updates_);
}

void scenes::update() {
    auto& now = all();
    // Indexed, since destroy() may lead to another destroy_later() and so grow the list.
    for (size_t i = 0; i < now.leaving_later.size(); ++i) {
        if (clocks::game_time() < now.leaving_later[i].end) continue;
        if (node* which = now.leaving_later[i].which.get()) which->destroy();
    }
    // Also drops entries whose node was destroyed earlier by other means.
    std::erase_if(now.leaving_later, [](auto& each) { return !each.which; });

    for (size_t i = 0; i < now.starting.size(); ++i) {  // started() may create components, which start too
        component& each = *now.starting[i];
        // One that isn't awake loses its place when the list is cleared, and needs another
        // join_frames() to be started.
        if (!each.is_awake() || each.is_started_) continue;
        each.is_started_ = true;
        each.started();
        // Now that it is started, this adds it to the update lists, so its first update() follows
        // in this same frame.
        if (each.is_awake()) join_frames(each);
    }
    now.starting.clear();

    // Inactive components and those without an update leave the list, and rejoin on activation.
    auto stays = [](component& each) { return each.is_awake() && each.has_update_; };
    // The end is fixed beforehand: a component that joins during the loop waits for the next
    // frame.
    size_t end = now.updates.size();
    for (size_t i = 0; i < end; ++i) {
        // Tested right before the call, because an earlier update() may have deactivated it.
        if (stays(*now.updates[i])) now.updates[i]->update();
    }
    for (component*& each : now.updates) {
        // The flag and the entry must go together. A flag left set would keep the component from
        // joining again.
        if (!stays(*each)) each->is_in_updates_ = false, each = nullptr;
    }
    std::erase(now.updates, nullptr);
}

void scenes::late_update() {
    auto& now = all();
    auto stays = [](component& each) { return each.is_awake() && each.has_late_update_; };
    // As in update(), those that join during the loop have their first late_update() in the next
    // frame.
    size_t end = now.late_updates.size();
    for (size_t i = 0; i < end; ++i) {
        if (stays(*now.late_updates[i])) now.late_updates[i]->late_update();
    }
    for (component*& each : now.late_updates) {
        if (!stays(*each)) each->is_in_late_updates_ = false, each = nullptr;
    }
    std::erase(now.late_updates, nullptr);
}

void scenes::end_frame() {
    free_queued();
    auto& now = all();
    // A load requested in frame 10 is skipped at the end of that frame and carried out at the end
    // of frame 11, so a full frame runs with is_loading() true.
    if (now.wanted.empty() || clocks::frame() <= now.wanted_at) return;

    // Cleared before the new scene is made, so that its components can request yet another one.
    std::string name = std::exchange(now.wanted, {});
    std::string file = "scenes/" + name + ".xml";
    auto text = content::read(file);
    // Parsed before anything is destroyed, so a failure leaves the current scene intact.
    auto scene = text ? prefab::read(file, *text) : nullptr;
    if (!scene) {
        log_error("scenes", "{} can't be loaded; '{}' goes on", file, now.current);
        return;
    }
    while (!now.root->children().empty()) now.root->children().back()->destroy();
    // The old scene is told and deleted before any node of the new one exists.
    free_queued();
    // Set before make(), so components see the new name while they are set up.
    now.current = name;
    scene->make(*now.root);
}

// ---- leaving

void scenes::queue_free(node& in_node) { all().nodes_to_free.push_back(&in_node); }
void scenes::queue_free(component& in_component) { all().components_to_free.push_back(&in_component); }

void scenes::destroy_later(node& in_node, float in_seconds) {
    all().leaving_later.push_back({&in_node, clocks::game_time() + in_seconds});
}

void scenes::free_queued() {
    auto& now = all();
    while (!now.nodes_to_free.empty() || !now.components_to_free.empty()) {  // destroyed() may destroy more
        // The queues are taken out first, so destroyed() can add to them without disturbing these
        // loops; the additions get the next round.
        auto nodes = std::exchange(now.nodes_to_free, {});
        auto components = std::exchange(now.components_to_free, {});
        auto notify_destroyed = [](auto& self, node& in_node) -> void {
            for (size_t i = 0; i < in_node.components_.size(); ++i) in_node.components_[i]->destroyed();
            for (size_t i = 0; i < in_node.children_.size(); ++i) self(self, *in_node.children_[i]);
        };
        // Everything in the batch is notified before anything is deleted, so destroyed() can still
        // reach the others.
        for (component* each : components) each->destroyed();
        for (node* each : nodes) notify_destroyed(notify_destroyed, *each);

        // Must come before the deletes: is_gone() reads the components, and the lists would
        // otherwise keep dangling pointers.
        for (auto* list : {&now.starting, &now.updates, &now.late_updates}) {
            std::erase_if(*list, [](component* each) { return each->is_gone(); });
        }
        for (component* each : components) delete each;
        for (node* each : nodes) delete each;
    }
}

void scenes::clear() {
    auto& now = all();
    // The loop relies on destroy() removing the node from its parent's children. Only the roots
    // themselves are deleted directly.
    for (node* top : {now.root, now.forever}) {
        while (!top->children().empty()) top->children().back()->destroy();
    }
    free_queued();
    delete now.root;
    delete now.forever;
    // Resets the root pointers to null for all(), and drops any pending load and delayed
    // destruction.
    now = {};
}
