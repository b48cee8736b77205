#pragma once
#include <vector>

#include "engine/base/event.h"
#include "engine/scene/component.h"
#include "engine/ui/dropdown.h"

// The base of dropdowns whose options stand for enumeration members or numbers. It is on the dropdown's node;
// a subclass lists the values and names them:
//
//     void dd_jewel_type::init_type_list() { type_list_ = {-1, 0, 1, 2, 3, 4, 5}; }
//     std::string dd_jewel_type::str_type(int in_part) const { return in_part < 0 ? "@ALL" : ...; }
//
//     <dropdown component="ns_jewel::dd_jewel_type"/>
template <class T>
class dd_abstract : public component {
  public:
    event<T> event_select;  // raised only for the player's choices

    void init() override {
        dropdown_ = body().template get<dropdown>();
        init_type_list();
        refresh_option();
    }
    void listen() override {
        if (dropdown_)
            on(dropdown_->event_change, [this](int in_option) { event_select.raise(get_type(in_option)); });
    }

    void refresh_option() {
        std::vector<std::string> options;
        for (const T& each : type_list_) options.push_back(str_type(each));
        if (dropdown_) dropdown_->set_options(std::move(options));
    }
    int get_list_index(const T& in_type) const {  // -1 for none
        auto found = std::find(type_list_.begin(), type_list_.end(), in_type);
        return found == type_list_.end() ? -1 : static_cast<int>(found - type_list_.begin());
    }
    T get_type(int in_option) const {
        return in_option >= 0 && in_option < std::ssize(type_list_)
                   ? type_list_[static_cast<size_t>(in_option)]
                   : T();
    }
    T current_type() const { return dropdown_ ? get_type(dropdown_->chosen()) : T(); }
    void set_current_type(const T& in_type) {  // ignores an unlisted value
        if (int option = get_list_index(in_type); dropdown_ && option >= 0) dropdown_->show_chosen(option);
    }
    void reset_type(const T& in_type) {  // selects the first for an unlisted value
        if (dropdown_) dropdown_->show_chosen(std::max(get_list_index(in_type), 0));
    }

  protected:
    virtual void init_type_list() = 0;
    virtual std::string str_type(const T& in_type) const = 0;

    std::vector<T> type_list_;

  private:
    ref<dropdown> dropdown_;
};
