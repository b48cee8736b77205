#pragma once
#include <string_view>
#include <vector>

#include "engine/base/block_pool.h"
#include "engine/scene/prefab.h"

namespace ns_battle {

// Where shots, numbers and effects live: the battle's contents, or the fallback in a scene without them.
node& contents_or(node& in_fallback);

// The short-lived views of one list, by kind. A view is idle while its node is hidden, so it returns to the
// pool by hiding itself, and a warm pool creates nothing. T is a component on the root of its template.
template <class T>
class view_pool {
  public:
    // A hidden view of that kind: an idle one, else the T on the node that in_make() returns. Null if there
    // is none.
    T* take(int in_kind, auto in_make) {
        std::erase_if(items_, [](const entry& each) { return !each.view; });
        for (const entry& each : items_) {
            if (each.kind == in_kind && !each.view->body().is_active_self()) return each.view.get();
        }
        node* made = in_make();
        T* view = made ? made->get<T>() : nullptr;
        if (!view) {
            if (made) made->destroy();
            return nullptr;
        }
        made->set_active(false);
        items_.push_back({in_kind, view});
        return view;
    }

    // The first shown view for which in_matches(kind, view) holds.
    T* find_shown(auto in_matches) const {
        for (const entry& each : items_) {
            if (each.view && each.view->body().is_active_self() && in_matches(each.kind, *each.view))
                return each.view.get();
        }
        return nullptr;
    }

    pooled_vector<T*> all_shown(auto in_matches) const {
        pooled_vector<T*> found;
        find_shown([&](int, T& view) {
            if (in_matches(view)) found.push_back(&view);
            return false;
        });
        return found;
    }

    void hide_if(auto in_matches) {
        while (T* view = find_shown(in_matches)) view->body().set_active(false);
    }
    void hide_all() {
        hide_if([](int, const T&) { return true; });
    }

  private:
    struct entry {
        int kind;
        ref<T> view;
    };
    std::vector<entry> items_;
};

// Instantiates a template; null when it is missing or broken, which is logged once.
node* make_view(std::string_view in_path, node& in_parent);

}  // namespace ns_battle
