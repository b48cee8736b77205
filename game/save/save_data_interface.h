#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <typeinfo>
#include <vector>

namespace ns_save_data {

// The interface of a store of player progress. Stores don't implement it directly but derive from saved<>
// (saved.h). The save-type table gives each its type, file and order.
class save_data_interface {
  public:
    virtual ~save_data_interface() = default;

    virtual void init() = 0;  // resets to a new player's state without saving
    virtual bool reset();     // the same, and saves at once
    // Requests a write of the local file: at once, or shortly with other changes. An opponent's store is
    // never written.
    virtual bool save(bool in_is_direct = false, bool in_is_force = false);

    virtual std::string save_to_str() = 0;            // the server copy as JSON; empty on failure
    virtual std::string save_to_data() = 0;           // the local file's bytes; empty on failure
    virtual std::string save_to_log() { return {}; }  // an optional one-line summary

    // Parses a record without changing the store, and returns a function that applies it; empty if the input
    // is invalid. So several stores can be replaced all or nothing.
    using change = std::function<bool()>;
    virtual change read_str(std::string_view in_str, bool in_is_from_server) = 0;
    virtual change read_data(std::string_view in_bytes, bool in_is_from_server) = 0;
    bool load_from_str(std::string_view in_str, bool in_is_from_server = false);
    bool load_from_data(std::string_view in_bytes, bool in_is_from_server = false);

    virtual bool is_lang() const { return false; }  // a text cache, not progress

  protected:
    static void report_error(std::string_view in_from, std::string_view in_what, std::string_view in_error);
};

// Every store class of the program, recorded before main, so that start-up can find one that the save-type
// table lacks and that would therefore never be saved.
std::vector<const std::type_info*>& store_classes();
template <class T>
inline const bool IS_STORE_CLASS_RECORDED = (store_classes().push_back(&typeid(T)), true);

}  // namespace ns_save_data
