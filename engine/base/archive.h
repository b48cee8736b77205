#pragma once
#include <concepts>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/base/names.h"

// Serialises records to JSON or bytes and back. A record lists its fields once, in its .cpp:
//
//     struct saved_data { int lv = 1; BBNumber gold; data_struct<int, int> items; void fields(archive& a); };
//     void saved_data::fields(archive& a) { a("lv", lv); a("gold", gold); a("items", items); }
//
//     std::string text = write_json(data);       // {"lv":1,"gold":"1.5K","items":{"7":2}}
//     std::string bytes = write_bytes(data);     // the same, small and exact, for this game's own files
//     if (!read_json(text, data)) return false;  // damaged, or not that record: data stays as it was
//
// A field is a number, bool, string, enumeration (written as its number), record, a vector of these, or an
// optional or smart pointer, which is written as null when empty. Reading matches fields by name in any
// order, ignores unknown members, and leaves missing ones at their defaults.
//
// A class that is not a record implements one of these instead:
//
//     void entries(archive& a);  // a map; see entry and next_entry
//     void value(archive& a);    // one value: passes a text to a.value(), and parses it when reading
class archive {
  public:
    archive(const archive&) = delete;
    bool is_reading() const { return is_reading_; }
    // JSON may hold abbreviated values, as the player sees them. The binary format keeps full precision.
    virtual bool is_exact() const { return true; }

    // Reading shipped content, where an unknown member or a doubtful value is a mistake of ours.
    bool is_strict() const { return is_strict_; }

    template <class T>
    void operator()(std::string_view in_name, T& inout_field) {
        if (member(in_name)) value(inout_field);
    }
    // A field whose absence is an error.
    template <class T>
    void required(std::string_view in_name, T& inout_field) {
        if (member(in_name))
            value(inout_field);
        else
            refuse("lacks " + std::string(in_name));
    }

    // A map writes each entry with entry(), and reads with next_entry() until that returns nullopt.
    template <class K, class V>
    void entry(K in_key, V& inout_item) {
        next_key();
        value(in_key);
        next_item();
        value(inout_item);
    }
    template <class K, class V>
    std::optional<std::pair<K, V>> next_entry() {
        std::optional<std::pair<K, V>> read;
        if (!next_key()) return read;
        read.emplace();
        value(read->first);
        next_item();
        value(read->second);
        if (is_refused()) read.reset();
        return read;
    }

    // Reports an invalid value, which fails the whole read or write.
    void refuse(std::string_view in_why);
    bool is_refused() const { return !error_.empty(); }

    void value(bool& inout_flag) { flag(inout_flag); }
    void value(float& inout_number) { real(inout_number); }
    void value(double& inout_number) { real(inout_number); }
    void value(std::string& inout_text) { text(inout_text); }

    template <std::integral T>
    void value(T& inout_number) {
        std::conditional_t<std::unsigned_integral<T> && sizeof(T) == 8, uint64_t, int64_t> number =
            inout_number;
        integer(number);
        if (std::in_range<T>(number))
            inout_number = static_cast<T>(number);
        else
            refuse("is out of range");
    }

    template <class T>
    requires std::is_enum_v<T>
    void value(T& inout_member) {
        if constexpr (named_enum<T>) {
            if (is_name()) {
                std::string name;
                text(name);
                if (!read_name(name, inout_member)) refuse("is an unknown name");
                return;
            }
        }
        auto number = static_cast<std::underlying_type_t<T>>(inout_member);
        value(number);
        inout_member = static_cast<T>(number);
    }

    template <class T>
    void value(std::vector<T>& inout_list) {
        size_t count = open_list(inout_list.size());
        if (is_reading_) inout_list.resize(count);
        for (auto&& each : inout_list) {
            next_item();
            value(each);
        }
        close();
    }
    void value(std::vector<bool>::reference inout_flag) {
        bool copy = inout_flag;
        flag(copy);
        inout_flag = copy;
    }

    template <class T>
    void value(std::optional<T>& inout_value) {
        if (is_none<T>(!inout_value)) return inout_value.reset();
        if (is_reading_) inout_value.emplace();
        value(*inout_value);
    }
    template <class T>
    void value(std::unique_ptr<T>& inout_value) {
        pointer(inout_value);
    }
    template <class T>
    void value(std::shared_ptr<T>& inout_value) {
        pointer(inout_value);
    }

    template <class T>
    requires requires(T& t, archive& a) { t.fields(a); }
    void value(T& inout_record) {
        if (!open_record()) return;
        inout_record.fields(*this);
        close();
    }
    template <class T>
    requires requires(T& t, archive& a) { t.entries(a); }
    void value(T& inout_map) {
        open_map();
        inout_map.entries(*this);
        close();
    }
    template <class T>
    requires requires(T& t, archive& a) { t.value(a); }
    void value(T& inout_value) {
        inout_value.value(*this);
    }

  protected:
    explicit archive(bool in_is_reading) : is_reading_(in_is_reading) {}
    ~archive() = default;

    // The primitives that each format implements. Reading null leaves a number or flag unchanged, but
    // empties a text.
    virtual void flag(bool& inout_flag) = 0;
    virtual void integer(int64_t& inout_number) = 0;
    virtual void integer(uint64_t& inout_number) = 0;
    virtual void real(float& inout_number) = 0;
    virtual void real(double& inout_number) = 0;
    virtual void text(std::string& inout_text) = 0;
    // When writing, writes null if true. When reading, returns whether the value is null.
    virtual bool none(bool in_is_none) = 0;
    virtual bool is_name() const { return false; }  // whether the enumeration value to be read is a name

    virtual bool open_record() = 0;  // false if it is null
    virtual bool member(std::string_view in_name) = 0;
    virtual size_t open_list(size_t in_count) = 0;
    virtual void open_map() = 0;
    virtual bool next_key() = 0;
    virtual void next_item() = 0;
    virtual void close() = 0;
    virtual std::string place() const { return {}; }  // the path of the current value, for error messages

    bool is_strict_ = false;
    std::string error_;

  private:
    // A map written as null was empty, not missing.
    template <class T>
    bool is_none(bool in_is_none) {
        if constexpr (requires(T& t, archive& a) { t.entries(a); }) {
            if (is_reading_) return false;
        }
        return none(in_is_none);
    }

    // A polymorphic base creates the right subclass when it is read:
    //     static std::unique_ptr<base> made(archive& a) { int type = 0; a("type", type); return ...; }
    template <class P>
    void pointer(P& inout_value) {
        using T = typename P::element_type;
        if (is_none<T>(!inout_value)) return inout_value.reset();
        if constexpr (requires(archive& a) { T::made(a); }) {
            if (!open_record()) return;
            if (is_reading_) inout_value = T::made(*this);
            if (inout_value) inout_value->fields(*this);
            close();
        } else {
            if (is_reading_) inout_value = P(new T());
            value(*inout_value);
        }
    }

    const bool is_reading_;
};

enum class read_mode { LENIENT, STRICT };

// A type-erased record.
struct archived_record {
    template <class T>
    static archived_record of(const T& in_record) {
        return {const_cast<T*>(&in_record), [](archive& a, void* in_t) { a.value(*static_cast<T*>(in_t)); },
                kind_of<T>()};
    }

    // The qualified class name, which the binary format stores and checks. A renamed class keeps reading its
    // old files by declaring: static constexpr std::string_view KIND = "ns_old::its_old_name";
    template <class T>
    static constexpr std::string_view kind_of() {
        if constexpr (requires { T::KIND; }) return T::KIND;
        std::string_view self = __PRETTY_FUNCTION__;  // "... [T = ns_user::saved_data]"
        size_t start = self.find("T = ") + 4;
        return self.substr(start, self.rfind(']') - start);
    }

    void* record;
    void (*pass)(archive&, void*);
    std::string_view kind;

    std::string json() const;
    std::string bytes() const;
    bool read_json(std::string_view in_text, std::string* out_error,
                   read_mode in_mode = read_mode::LENIENT) const;
    bool read_bytes(std::string_view in_bytes, std::string* out_error) const;
};

// Returns an empty string if a value was invalid.
template <class T>
std::string write_json(const T& in_record) {
    return archived_record::of(in_record).json();
}
template <class T>
std::string write_bytes(const T& in_record) {
    return archived_record::of(in_record).bytes();
}

// Returns false and an error message, leaving the record unchanged, unless the input is a valid record of
// this class.
template <class T>
bool read_json(std::string_view in_text, T& inout_record, std::string* out_error = nullptr,
               read_mode in_mode = read_mode::LENIENT) {
    T read{};
    if (!archived_record::of(read).read_json(in_text, out_error, in_mode)) return false;
    inout_record = std::move(read);
    return true;
}
template <class T>
bool read_bytes(std::string_view in_bytes, T& inout_record, std::string* out_error = nullptr) {
    T read{};
    if (!archived_record::of(read).read_bytes(in_bytes, out_error)) return false;
    inout_record = std::move(read);
    return true;
}
