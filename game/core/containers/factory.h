#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/scene/prefab.h"

namespace ns_factory {

// The half of a factory that is the same for all kinds of things.
class factory_abstract : public owner {
  public:
    bool is_loading(const std::string& in_path) const;

  protected:
    bool load(const std::string& in_path, std::function<void(const prefab&)> in_done, bool in_is_direct,
              bool in_is_check_loading);

  private:
    std::vector<std::string> loading_path_items_;  // of those that nobody may ask for twice
};

// Makes the things of a battle from their templates, and hands over each one that is ready. What was asked
// for ends with the factory. Idle things wait in a pool.
//
//     ns_factory::factory<arrow> factory_{[this](arrow& made) { flying_.push_back(&made); }};
//     factory_.make("battle/arrow", contents, [shot](arrow& made) { return made.set_data(shot); });
template <class T>
class factory : public factory_abstract {
  public:
    explicit factory(std::function<void(T&)> in_complete) : complete_(std::move(in_complete)) {}

    // In a later frame, or inside the call. What can't be set up is gone again, and nobody hears of it. False
    // without such a template, as far as that is known by then; with in_is_check_loading also while the same
    // one is on its way.
    bool make(const std::string& in_path, node& in_parent, std::function<bool(T&)> in_set_up,
              bool in_is_direct = false, bool in_is_check_loading = false) {
        auto done = [this, parent = ref<node>(&in_parent),
                     set_up = std::move(in_set_up)](const prefab& found) {
            node* body = parent ? found.make(*parent) : nullptr;
            T* made = body ? body->find_below<T>() : nullptr;
            if (made && set_up(*made))
                complete_(*made);
            else if (body)
                body->destroy();
        };
        return load(in_path, std::move(done), in_is_direct, in_is_check_loading);
    }

  private:
    std::function<void(T&)> complete_;
};

}  // namespace ns_factory
