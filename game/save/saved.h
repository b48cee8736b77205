#pragma once
#include <memory>
#include <optional>

#include "engine/base/archive.h"
#include "game/core/manager.h"
#include "game/save/save_data_interface.h"

// The base of stores of player progress; any module may include this header. A new store is written like
// this, and added to its row in save_types.cpp:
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
//         bool load_from_save_data(saved_data in_data);   // copy it, and repair invalid values
//
//         int chapter() const { return data_.chapter; }
//         void set_chapter(int in_chapter) { data_.chapter = in_chapter, save(); }
//       private:
//         saved_data data_;
//     };
//
// A store whose fields differ from its record builds one in make_save_data() and returns it by value.
// fields() produces both the file and the server copy.
namespace ns_save_data {

template <class T>
class saved : public save_data_interface {
  public:
    std::string save_to_str() override { return write_json(self().make_save_data()); }
    std::string save_to_data() override { return write_bytes(self().make_save_data()); }

    // Parses a copy without loading it: for other players' profiles and for comparing saves.
    static auto load_save_data_from_str(std::string_view in_str) {
        std::optional<typename T::saved_data> data(std::in_place);
        std::string error;
        if (!read_json(in_str, *data, &error)) data.reset(), report_error(in_str, "DeserializeJson", error);
        return data;
    }

    change read_str(std::string_view in_str, bool in_is_from_server) override {
        return make_change(load_save_data_from_str(in_str), in_is_from_server);
    }
    change read_data(std::string_view in_bytes, bool in_is_from_server) override {
        std::optional<typename T::saved_data> data(std::in_place);
        std::string error;
        if (!read_bytes(in_bytes, *data, &error)) data.reset(), report_error(in_bytes, "Deserialize", error);
        return make_change(std::move(data), in_is_from_server);
    }

  private:
    T& self() { return static_cast<T&>(*this); }

    template <class Data>
    change make_change(std::optional<Data> in_data, bool in_is_from_server) {
        if (!in_data) return {};
        auto data = std::make_shared<Data>(*std::move(in_data));  // std::function needs a copyable callable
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

// For a store that both the player and the current opponent have:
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
