/*
 * Turns XML templates into live node trees. A file is parsed on first request and cached by path.
 * Making one then builds nodes from the root down, binding each node's components on the way,
 * connects requested parts once every request is known, logs unclaimed attributes, and only then
 * sets up the components, from the leaves up. The order matters, since parts are matched against
 * requests collected during binding. Rows are left out of this pass and made later from their own
 * element by the same private make().
 */
#include "engine/scene/prefab.h"

#include <map>

#include "engine/assets/content.h"
#include "engine/base/log.h"
#include "engine/base/owner.h"
#include "engine/scene/binder.h"
#include "engine/scene/element.h"
#include "engine/scene/prefab_build.h"
#include "engine/scene/rectangle.h"
#include "engine/scene/styles.h"

namespace {
auto& known_prefabs() {
    // less<> allows lookup by string_view without building a string.
    static std::map<std::string, std::unique_ptr<prefab>, std::less<>> known;
    return known;
}

// Runs asynchronous loads in a later frame, in request order.
class prefab_loader : public owner {
  public:
    static prefab_loader& instance() {
        // Never deleted, so no destructor runs at exit.
        static auto& only = *new prefab_loader;
        return only;
    }
    // The parameters are taken by value because the coroutine outlives the call that starts it;
    // references would dangle after the first suspension.
    static routine load(ref<owner> in_owner, std::string in_path,
                        std::function<void(const prefab&)> in_done) {
        co_await next_frame();
        const prefab* found = prefab::find(in_path);
        if (found && in_owner) in_done(*found);
    }
};
}  // namespace

prefab::~prefab() = default;

// The cache owns the result, so the pointer is valid only until clear_cache(). A failed template
// is cached as null and isn't read again before then.
const prefab* prefab::find(std::string_view in_path) {
    auto known = known_prefabs().find(in_path);
    if (known == known_prefabs().end()) {
        std::string file = "prefab/" + std::string(in_path) + ".xml";
        auto text = content::read(file);
        if (!text) log_error("prefab", "missing template {}", file);
        auto read = text ? prefab::read(file, *text) : nullptr;
        // read() has stored the file name as the path. A cached template carries the path it was
        // asked for instead: "ui/menu", not "prefab/ui/menu.xml".
        if (read) read->path_ = in_path;
        known = known_prefabs().emplace(in_path, std::move(read)).first;  // a missing one is logged once
    }
    return known->second.get();
}

void prefab::load(owner& in_owner, std::string in_path, std::function<void(const prefab&)> in_done) {
    auto& loader = prefab_loader::instance();
    loader.start(prefab_loader::load(&in_owner, std::move(in_path), std::move(in_done)));
}

std::unique_ptr<prefab> prefab::read(std::string_view in_name, std::string_view in_text) {
    auto root = read_element(in_name, in_text);
    if (!root) return nullptr;
    std::unique_ptr<prefab> made(new prefab);
    made->path_ = in_name;
    made->root_ = std::move(root);
    return made;
}

void prefab::clear_cache() {
    known_prefabs().clear();
    styles::forget();
}

node* prefab::make(node& in_parent) const { return make(*root_, in_parent); }

void prefab::check_rows(node& in_parent) const {
    // Walks the plan and not the made nodes, so rows nested in other rows are reached too.
    auto visit = [&](auto& self, const element& in_plan) -> void {
        if (node* made = in_plan.is_rows ? make(in_plan, in_parent) : nullptr) made->destroy();
        for (auto& each : in_plan.children) self(self, *each);
    };
    visit(visit, *root_);
}

node* row_maker::make(node* in_parent) const {
    return element_ && in_parent ? prefab::make(*element_, *in_parent) : nullptr;
}

namespace {

void check_attributes(const element& in_plan) {
    // The flag sits on the shared element, so mistakes are logged for the first instance and not
    // for each one.
    if (std::exchange(in_plan.is_checked, true)) return;
    auto check = [&](auto& in_attributes) {
        for (auto& each : in_attributes) {
            if (each.line > 0 && !each.is_asked_for)
                log_error("prefab", "{}: no component claims '{}'", place_of(in_plan, each), each.name);
        }
    };
    check(in_plan.attributes);
    for (auto& each : in_plan.components) check(each.attributes);
}

// Connects every part to the nearest ancestor that binds it.
void connect_parts(prefab_build& inout_build, row_maker (*in_rows)(const element&, node&)) {
    for (auto& each : inout_build.nodes) {
        if (each.plan->part.empty()) continue;
        bool is_given = false;
        for (int above = each.parent; above >= 0 && !is_given;
             above = inout_build.nodes[static_cast<size_t>(above)].parent) {
            // The whole chain is walked even after a match, so several components on one node can
            // get the same part. The climb to higher ancestors stops after this node.
            for (int i = inout_build.nodes[static_cast<size_t>(above)].requests; i >= 0;) {
                auto& request = inout_build.requests[static_cast<size_t>(i)];
                i = request.next;
                // Rows only match a request for a row_maker, and ordinary nodes only one with a
                // connect function.
                if (request.name != each.plan->part || (request.connect == nullptr) != each.plan->is_rows)
                    continue;
                is_given = true;
                // A further part of the same name counts as claimed but doesn't replace the first,
                // unless the request takes ALL.
                if (request.is_met && request.need != part_need::ALL) continue;
                request.is_met = true;
                if (each.plan->is_rows) {
                    *static_cast<row_maker*>(request.out) =
                        in_rows(*each.plan, *inout_build.nodes[static_cast<size_t>(each.parent)].made);
                } else if (!request.connect(request.out, *each.made)) {
                    log_error("prefab", "{}:{}: part '{}' has the wrong component type", each.plan->file,
                              each.plan->line, request.name);
                }
            }
        }
        // The root's part names it for whatever template it is made under.
        if (!is_given && each.parent >= 0 && !each.plan->is_checked && each.plan->must_be_claimed)
            log_error("prefab", "{}:{}: no component claims part '{}'", each.plan->file, each.plan->line,
                      each.plan->part);
    }
    auto& root = *inout_build.nodes.front().plan;
    if (root.is_checked) return;
    for (auto& each : inout_build.requests) {
        if (!each.is_met && each.need == part_need::REQUIRED)
            log_error("prefab", "{}:{}: has no part '{}'", root.file, root.line, each.name);
    }
}

}  // namespace

node* prefab::make(const element& in_element, node& in_parent) {
    prefab_build making;

    auto build = [&making](auto& self, const element& in_plan, node& in_parent, int in_above,
                           bool in_is_root) -> node* {
        int index = static_cast<int>(making.nodes.size());
        // Rows leave an entry without a node, from which connect_parts() fills a row_maker. When
        // the rows element is itself the root, as in row_maker::make(), it is built like any other
        // node.
        if (in_plan.is_rows && !in_is_root) {
            making.nodes.push_back({&in_plan, nullptr, in_above});
            return nullptr;
        }
        auto* made = new node(in_plan.name.empty() ? in_plan.part : in_plan.name);
        making.nodes.push_back({&in_plan, made, in_above});
        // Set before binding, because rectangle::bind() computes its size from the parent's
        // rectangle, which is already bound by then.
        made->parent_ = &in_parent;
        in_parent.children_.push_back(made);
        made->tag_ = in_plan.tag;
        made->position_ = in_plan.position;
        made->scale_ = in_plan.scale;
        made->angles_ = in_plan.angles;
        made->depth_ = in_plan.depth;
        made->is_active_self_ = in_plan.is_active;
        made->components_.reserve(in_plan.components.size());
        // All components exist and rect_ is set before the first bind(), so the binding order
        // doesn't decide which siblings are there.
        for (auto& plan : in_plan.components) {
            component* added = plan.kind->make();
            added->body_ = made;
            made->components_.push_back(added);
            if (auto* rect = dynamic_cast<rectangle*>(added)) made->rect_ = rect;
        }
        for (size_t i = 0; i < in_plan.components.size(); ++i) {
            auto& plan = in_plan.components[i];
            component& bound = *made->components_[i];
            binder b(making, index, bound, plan.has_own ? plan.attributes : in_plan.attributes);
            bound.bind(b);
        }
        made->children_.reserve(in_plan.children.size());
        for (auto& each : in_plan.children) self(self, *each, *made, index, false);
        // Added after its children, which makes the set-up below run from the leaves to the root.
        making.children_first.push_back(made);
        return made;
    };
    node* root = build(build, in_element, in_parent, -1, true);

    // Filled in here because row_maker opens its fields to prefab, not to the free function
    // connect_parts().
    connect_parts(making, [](const element& in_rows, node& in_holder) {
        row_maker rows;
        rows.element_ = in_rows.shared_from_this();
        rows.parent_ = &in_holder;
        return rows;
    });
    // Must follow connect_parts(), which logs its own errors only while is_checked is still false.
    // Rows without a node are checked when they are made.
    for (auto& each : making.nodes) {
        if (each.made) check_attributes(*each.plan);
    }

    // init() may destroy, move or add anything.
    for (node* each : making.children_first) {
        auto& components = each->components_;
        for (size_t i = 0; i < components.size();) {
            component* one = components[i];
            one->set_up();
            one->refresh_active();
            // If the list shifted, the pass restarts. With {a, b, c} and i = 1, b removing a
            // leaves {b, c}; index 1 is now c, not b, so i returns to 0. Components already done
            // are then called again.
            i = i < components.size() && components[i] == one ? i + 1 : 0;
        }
    }
    if (!root->is_gone()) root->arrive();
    // Asked again because arrive() can destroy the root as well.
    return root->is_gone() ? nullptr : root;
}
