#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>

class node;
class owner;
struct element;

// A template: a tree of nodes written in XML, read once and made as often as needed. Each tag stands for a
// node with components, each attribute for a value that one of them asks for. See docs/templates.md.
class prefab {
  public:
    ~prefab();

    // content/prefab/<path>.xml; null when it is missing or broken, which the log tells with its line.
    static const prefab* find(std::string_view in_path);
    // The same on a later frame. A missing template never calls back, nor does one whose asker is gone.
    static void load(owner& in_owner, std::string in_path, std::function<void(const prefab&)> in_done);
    // From a text in place of a file; `in_name` is for the log.
    static std::unique_ptr<prefab> read(std::string_view in_name, std::string_view in_text);

    // A new tree as the last child of the parent. Before it returns, all its components are bound and set
    // up, and awake where they are active. Null when one of them destroyed it at once.
    node* make(node& in_parent) const;
    template <class T>
    T* make(node& in_parent) const;

    // Makes and destroys one of each <rows> in it, so that their mistakes are logged too. For tests.
    void check_rows(node& in_parent) const;

    const std::string& path() const { return path_; }
    // Forgets every template that was read, with their styles; open screens go on. For a change of language
    // or of files.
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
