#pragma once
#include <memory>
#include <optional>

#include "engine/base/archive.h"
#include "game/core/manager.h"
#include "game/save/save_data_interface.h"

// Stores of the player's progress. Every room may include this header: it knows nothing but core/. A new
// store is written like this, and joins the table in save_types.cpp at the place that waits for it there:
//
//     class story_info_mgr : public ns_save_data::saved_mgr<story_info_mgr> {
//       public:
//         struct saved_data {
//             int chapter = 1;
//             data_struct<int, bool> seen;
//             void fields(archive& a);                // in the .cpp: a("chapter", chapter), a("seen", seen);
//         };
//         void init() override { data_ = {}; }            // a new player
//         const saved_data& make_save_data() const { return data_; }
//         bool load_from_save_data(saved_data in_data);   // take it over, and repair what can't be
//
//         int chapter() const { return data_.chapter; }
//         void set_chapter(int in_chapter) { data_.chapter = in_chapter, save(); }
//       private:
//         saved_data data_;
//     };
//
// Who keeps other fields than its record fills a new one in make_save_data() and answers it by value. Nobody
// writes a converter or calls a serializer: fields() makes the file and the server's copy.
namespace ns_save_data {

template <class T>
class saved : public save_data_interface {
  public:
    std::string save_to_str() override { return write_json(self().make_save_data()); }
    std::string save_to_data() override { return write_bytes(self().make_save_data()); }

    // The record of a copy, for who only wants to look: other players' profiles, the choice between copies.
    static auto load_save_data_from_str(std::string_view in_str) {
        std::optional<typename T::saved_data> data(std::in_place);
        std::string fault;
        if (!read_json(in_str, *data, &fault)) data.reset(), report_error(in_str, "DeserializeJson", fault);
        return data;
    }

    change read_str(std::string_view in_str, bool in_is_from_server) override {
        return taking(load_save_data_from_str(in_str), in_is_from_server);
    }
    change read_data(std::string_view in_bytes, bool in_is_from_server) override {
        std::optional<typename T::saved_data> data(std::in_place);
        std::string fault;
        if (!read_bytes(in_bytes, *data, &fault)) data.reset(), report_error(in_bytes, "Deserialize", fault);
        return taking(std::move(data), in_is_from_server);
    }

  private:
    T& self() { return static_cast<T&>(*this); }

    template <class Data>
    change taking(std::optional<Data> in_data, bool in_is_from_server) {
        if (!in_data) return {};
        auto data = std::make_shared<Data>(*std::move(in_data));  // a function must be able to copy itself
        return [=, this] {
            if constexpr (requires { self().load_from_save_data(std::move(*data), true); })
                return self().load_from_save_data(std::move(*data), in_is_from_server);
            else
                return self().load_from_save_data(std::move(*data));
        };
    }
};

template <class T>
class saved_mgr : public manager<T>, public saved<T> {
  public:
    saved_mgr() { (void)IS_STORE_CLASS_RECORDED<T>; }
    void init() override = 0;
};

// For a kind of store of which the player and the opponent at hand have one each:
//
//     class skin_info_mgr : public ns_save_data::saved<skin_info_mgr> { ... };
//     class skin_info_mgr_my : public ns_save_data::team_store<skin_info_mgr_my, skin_info_mgr> {};
//     class skin_info_mgr_enemy : public ns_save_data::team_store<skin_info_mgr_enemy, skin_info_mgr> {};
template <class Self, class Store>
class team_store : public manager<Self>, public Store {
  public:
    team_store() { (void)IS_STORE_CLASS_RECORDED<Self>; }
    void init() override { Store::init(); }
};

}  // namespace ns_save_data
