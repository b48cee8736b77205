#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>

class node;
class owner;
struct element;

// A template: an XML tree of nodes, parsed once and instantiated as often as needed. See docs/templates.md.
class prefab {
  public:
    ~prefab();

    // Loads content/prefab/<path>.xml. Logs an error and returns null if it is missing or invalid.
    static const prefab* find(std::string_view in_path);
    // The same in a later frame. Doesn't call back if the template is missing or the owner is destroyed.
    static void load(owner& in_owner, std::string in_path, std::function<void(const prefab&)> in_done);
    // Parses a text instead of a file; `in_name` is for error messages.
    static std::unique_ptr<prefab> read(std::string_view in_name, std::string_view in_text);

    // Instantiates it as the parent's last child, with all components bound, initialised and activated.
    // Returns null if one of them destroyed it at once.
    node* make(node& in_parent) const;
    template <class T>
    T* make(node& in_parent) const;

    // Makes and destroys one of each <rows> in it, so that their mistakes are logged too. For tests.
    void check_rows(node& in_parent) const;

    const std::string& path() const { return path_; }
    // Clears the template and style caches; existing instances are unaffected.
    static void clear_cache();

  private:
    friend class row_maker;
    prefab() = default;
    static node* make(const element& in_element, node& in_parent);

    std::string path_;
    std::shared_ptr<const element> root_;
};

#include "engine/scene/node.h"

template <class T>
T* prefab::make(node& in_parent) const {
    node* made = make(in_parent);
    return made ? made->find_below<T>() : nullptr;
}
