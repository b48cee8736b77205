#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/scene/prefab.h"

namespace ns_factory {

// The type-independent part of a factory.
class factory_abstract : public owner {
  public:
    bool is_loading(const std::string& in_path) const;

  protected:
    bool load(const std::string& in_path, std::function<void(const prefab&)> in_done, bool in_is_direct,
              bool in_is_check_loading);

  private:
    std::vector<std::string> loading_path_items_;  // loads in progress, to refuse duplicates
};

// Instantiates objects from templates and hands each to its callback. Pending loads end with the factory.
//
//     ns_factory::factory<arrow> factory_{[this](arrow& made) { flying_.push_back(&made); }};
//     factory_.make("battle/arrow", contents, [shot](arrow& made) { return made.set_data(shot); });
template <class T>
class factory : public factory_abstract {
  public:
    explicit factory(std::function<void(T&)> in_complete) : complete_(std::move(in_complete)) {}

    // Creates it in a later frame or synchronously. An object whose set-up fails is destroyed instead.
    // Returns false if the template is known to be missing, or with in_is_check_loading if it is already
    // loading.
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
