#pragma once

#include <variant>

/// A piece of data without a fixed form: what stores keep and JSON documents hold.
/// Asking for something that it is not gives an empty answer, never an error.
class Value {
public:
    using List = std::vector<Value>;
    using Record = std::map<std::string, Value, std::less<>>;
    using Numbers = std::vector<double>;  ///< a list of numbers only, kept close together

    Value() = default;
    Value(bool flag) : data_(flag) {}
    Value(double number) : data_(number) {}
    Value(int number) : data_(double(number)) {}
    Value(std::string text) : data_(std::move(text)) {}
    Value(const char* text) : data_(std::string(text)) {}
    Value(List list) : data_(std::move(list)) {}
    Value(Record record) : data_(std::move(record)) {}
    Value(Numbers numbers) : data_(std::move(numbers)) {}

    bool isNothing() const { return std::holds_alternative<std::monostate>(data_); }
    bool isFlag() const { return std::holds_alternative<bool>(data_); }
    bool isNumber() const { return std::holds_alternative<double>(data_); }
    bool isText() const { return std::holds_alternative<std::string>(data_); }
    bool isList() const { return std::holds_alternative<List>(data_); }
    bool isRecord() const { return std::holds_alternative<Record>(data_); }
    bool isNumbers() const { return std::holds_alternative<Numbers>(data_); }

    bool flag(bool otherwise = false) const;
    double number(double otherwise = 0) const;
    const std::string& text() const;  ///< empty when it is no text
    std::string text(std::string_view otherwise) const;
    const List& list() const;
    const Record& record() const;
    const Numbers& numbers() const;

    /// A member of a record or an element of a list; nothing when there is none.
    const Value& operator[](std::string_view key) const;
    const Value& operator[](size_t index) const;
    size_t size() const;

    /// To be written to: whatever it was before, it becomes a record, a list or numbers. Lists and numbers
    /// turn into each other element by element; what is no number becomes 0.
    Value& operator[](std::string_view key) { return asRecord()[std::string(key)]; }
    Record& asRecord();
    List& asList();
    Numbers& asNumbers();

    friend bool operator==(const Value&, const Value&) = default;

private:
    std::variant<std::monostate, bool, double, std::string, List, Record, Numbers> data_;
};

namespace Json {
std::optional<Value> parse(std::string_view text);  ///< nothing when the text is not JSON
std::string write(const Value& value);              ///< numbers that are not finite become null
}  // namespace Json
