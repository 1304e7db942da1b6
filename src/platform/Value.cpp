/*
 * Reads and changes `Value`, and turns it into JSON text and back. Readers answer a wrong kind
 * with a shared empty object, while the as-methods convert or replace what is held, so that their
 * caller can write at once. `Json::parse` runs a recursive parser that eats its text from the
 * front; one mistake anywhere ends it with nothing. `Json::write` walks the value through
 * overloads of `append`, which all add to one string. `Numbers` are written as a plain array and
 * so come back as a `List`.
 */
#include "platform/Value.h"

#include <charconv>

namespace {
// The empty object is static, so a reference to it stays good after the call. One to held data
// lasts only as long as the value keeps that data.
template <class T, class Data>
const T& orEmpty(const Data& data) {
    static const T empty{};
    const T* held = std::get_if<T>(&data);
    return held ? *held : empty;
}

// What is already a T keeps its contents; anything else is destroyed and replaced by an empty T.
template <class T, class Data>
T& become(Data& data) {
    T* held = std::get_if<T>(&data);
    return held ? *held : data.template emplace<T>();
}

const Value NOTHING;
}  // namespace

bool Value::flag(bool otherwise) const { return isFlag() ? std::get<bool>(data_) : otherwise; }
double Value::number(double otherwise) const { return isNumber() ? std::get<double>(data_) : otherwise; }
const std::string& Value::text() const { return orEmpty<std::string>(data_); }
std::string Value::text(std::string_view otherwise) const { return isText() ? text() : std::string(otherwise); }
const Value::List& Value::list() const { return orEmpty<List>(data_); }
const Value::Record& Value::record() const { return orEmpty<Record>(data_); }
const Value::Numbers& Value::numbers() const { return orEmpty<Numbers>(data_); }

// Another kind is searched as an empty record. `NOTHING` can be indexed in turn, so
// value["a"]["b"] needs no check in between.
const Value& Value::operator[](std::string_view key) const {
    const auto found = record().find(key);
    return found == record().end() ? NOTHING : found->second;
}

// `Numbers` hold no `Value` to refer to, so their elements are reached through `numbers()`.
const Value& Value::operator[](size_t index) const { return index < list().size() ? list()[index] : NOTHING; }

size_t Value::size() const { return std::max({list().size(), record().size(), numbers().size()}); }

Value::Record& Value::asRecord() { return become<Record>(data_); }

Value::List& Value::asList() {
    if (isNumbers()) data_ = List(numbers().begin(), numbers().end());
    return become<List>(data_);
}

Value::Numbers& Value::asNumbers() {
    // Gathered in a local first, since the assignment destroys the list being read. [1, "a", 2]
    // becomes 1, 0, 2.
    if (isList()) {
        Numbers numbers;
        numbers.reserve(list().size());
        for (const Value& element : list()) numbers.push_back(element.number());
        data_ = std::move(numbers);
    }
    return become<Numbers>(data_);
}

namespace {
constexpr int MAX_DEPTH = 200;  // deeper documents are only made to exhaust the stack

void appendUtf8(std::string& text, uint32_t code) {
    if (code < 0x80) {
        text += char(code);
        return;
    }
    const int more = code < 0x800 ? 1 : code < 0x10000 ? 2 : 3;
    // The shift of 0xF0 also sets bits above the eighth, which the cast cuts off. 0xE9 needs one
    // more byte: the first is 0xC0 | 3 = 0xC3, the next 0x80 | 0x29 = 0xA9.
    text += char(0xF0 << (3 - more) | code >> 6 * more);
    for (int i = more - 1; i >= 0; --i) text += char(0x80 | (code >> 6 * i & 0x3F));
}

// Each method takes what it recognises off the front of `left_` and returns false at the first
// mistake. A half-built value is not tidied up then, since `document` drops it.
class Parser {
public:
    explicit Parser(std::string_view text) : left_(text) { take("\xEF\xBB\xBF"); }

    std::optional<Value> document() {
        Value value;
        // Text left over is a mistake too: "01" is read as 0 and fails because of the 1.
        if (!parse(value, 0) || !left_.empty()) return {};
        return value;
    }

private:
    bool take(std::string_view expected) {
        if (!left_.starts_with(expected)) return false;
        left_.remove_prefix(expected.size());
        return true;
    }

    /// Takes a bracket, comma or colon, with the blanks after it.
    bool takeSign(char sign) {
        if (!left_.starts_with(sign)) return false;
        left_.remove_prefix(1);
        skipBlanks();
        return true;
    }

    void skipBlanks() { left_.remove_prefix(std::min(left_.find_first_not_of(" \t\r\n"), left_.size())); }

    bool parse(Value& value, int depth) {
        skipBlanks();
        // The outermost value has depth 0, so 200 nested brackets pass, but a value inside the
        // innermost fails.
        const bool isGood = depth < MAX_DEPTH && parseBare(value, depth);
        skipBlanks();
        return isGood;
    }

    bool parseBare(Value& value, int depth) {
        // Null writes nothing, so `value` must come in empty; the callers hand over a fresh or
        // cleared one.
        if (take("null")) return true;
        if (take("true")) return value = true, true;
        if (take("false")) return value = false, true;
        if (takeSign('[')) return parseList(value.asList(), depth);
        if (takeSign('{')) return parseRecord(value.asRecord(), depth);
        if (left_.starts_with('"')) {
            std::string text;
            if (!parseText(text)) return false;
            value = std::move(text);
            return true;
        }
        return parseNumber(value);
    }

    bool parseList(Value::List& list, int depth) {
        if (takeSign(']')) return true;
        do {
            if (!parse(list.emplace_back(), depth + 1)) return false;
        } while (takeSign(','));
        return takeSign(']');
    }

    bool parseRecord(Value::Record& record, int depth) {
        if (takeSign('}')) return true;
        do {
            std::string key;
            if (!parseText(key)) return false;
            skipBlanks();
            Value& member = record[std::move(key)];
            // A name that comes twice keeps its last value. Without the clearing,
            // {"a":[1],"a":[2]} would give [1,2], and a null would leave the old value.
            member = {};
            if (!takeSign(':') || !parse(member, depth + 1)) return false;
        } while (takeSign(','));
        return takeSign('}');
    }

    bool parseText(std::string& text) {
        if (!take("\"")) return false;
        while (!take("\"")) {
            // The end of the text before the closing quote fails, as does a bare control
            // character. The cast keeps UTF-8 bytes from 0x80 up, which are negative where char is
            // signed, from counting as such.
            if (left_.empty() || uint8_t(left_[0]) < ' ') return false;
            if (left_[0] == '\\') {
                if (!parseEscape(text)) return false;
            } else {
                text += left_[0];
                left_.remove_prefix(1);
            }
        }
        return true;
    }

    bool parseEscape(std::string& text) {
        if (left_.starts_with("\\u")) return parseCode(text);
        constexpr std::string_view NAMES = "\"\\/bfnrt", MEANINGS = "\"\\/\b\f\n\r\t";
        const size_t which = left_.size() < 2 ? NAMES.npos : NAMES.find(left_[1]);
        if (which == NAMES.npos) return false;
        text += MEANINGS[which];
        left_.remove_prefix(2);
        return true;
    }

    /// Characters beyond 16 bits come as two halves; half a character is shown as an unknown one.
    bool parseCode(std::string& text) {
        const auto isHalf = [](uint32_t code, uint32_t first) { return code >= first && code < first + 0x400; };
        uint32_t code = 0, second = 0;
        if (!takeUnit(code)) return false;
        // D83D and DE00 join to 0x10000 + (0x3D << 10) + 0x200 = 0x1F600. When the next escape is
        // no second half, `left_` goes back, so that it is still read as a character of its own.
        if (isHalf(code, 0xD800)) {
            const std::string_view before = left_;
            if (takeUnit(second) && isHalf(second, 0xDC00))
                code = 0x10000 + ((code - 0xD800) << 10) + (second - 0xDC00);
            else
                left_ = before;
        }
        appendUtf8(text, isHalf(code, 0xD800) || isHalf(code, 0xDC00) ? 0xFFFD : code);
        return true;
    }

    bool takeUnit(uint32_t& unit) {
        if (!left_.starts_with("\\u") || left_.size() < 6) return false;
        const char* const digits = left_.data() + 2;
        if (std::from_chars(digits, digits + 4, unit, 16).ptr != digits + 4) return false;
        left_.remove_prefix(6);
        return true;
    }

    bool parseNumber(Value& value) {
        const char* const begin = left_.data();
        take("-");
        // `from_chars` accepts more than JSON does, so the form is checked by hand first: a
        // leading 0 stands alone, and digits must follow a point or an exponent.
        if (!take("0") && !takeDigits()) return false;
        if (take(".") && !takeDigits()) return false;
        if (take("e") || take("E")) {
            if (!take("+")) take("-");
            if (!takeDigits()) return false;
        }
        double number = 0;
        // 1e999 has the right form but fits no double, and fails the parse.
        if (std::from_chars(begin, left_.data(), number).ec != std::errc()) return false;
        value = number;
        return true;
    }

    bool takeDigits() {
        const size_t count = std::min(left_.find_first_not_of("0123456789"), left_.size());
        left_.remove_prefix(count);
        return count > 0;
    }

    // A view of the caller's text, which must outlive the parser. Its data pointer also marks for
    // `parseNumber` where the number begins and ends.
    std::string_view left_;
};

void append(std::string& json, double number) {
    if (!std::isfinite(number)) {
        json += "null";
        return;
    }
    char digits[32];
    // Without a precision, `to_chars` writes the shortest form that reads back as the same double,
    // so 5 stays "5". That takes 24 characters at most, and the buffer suffices.
    json.append(digits, std::to_chars(digits, std::end(digits), number).ptr);
}

void append(std::string& json, const std::string& text) {
    json += '"';
    for (const char c : text) {
        if (uint8_t(c) < ' ') {
            constexpr char HEX[] = "0123456789abcdef";
            json += {'\\', 'u', '0', '0', HEX[c >> 4], HEX[c & 15]};
            continue;
        }
        if (c == '"' || c == '\\') json += '\\';
        json += c;
    }
    json += '"';
}

void append(std::string& json, const Value& value);

/// The elements with commas between them, in brackets.
template <class Elements, class AppendOne>
void append(std::string& json, const Elements& elements, const char* brackets, AppendOne appendOne) {
    json += brackets[0];
    bool isFirst = true;
    for (const auto& element : elements) {
        if (!std::exchange(isFirst, false)) json += ',';
        appendOne(element);
    }
    json += brackets[1];
}

void append(std::string& json, const Value& value) {
    const auto appendOne = [&](const auto& element) { append(json, element); };
    if (value.isNothing()) json += "null";
    if (value.isFlag()) json += value.flag() ? "true" : "false";
    if (value.isNumber()) append(json, value.number());
    if (value.isText()) append(json, value.text());
    if (value.isList()) append(json, value.list(), "[]", appendOne);
    if (value.isNumbers()) append(json, value.numbers(), "[]", appendOne);
    // Members come out sorted by name, as the map keeps them, not in the order of a document read
    // before.
    if (value.isRecord())
        append(json, value.record(), "{}", [&](const auto& member) {
            append(json, member.first);
            json += ':';
            append(json, member.second);
        });
}
}  // namespace

std::optional<Value> Json::parse(std::string_view text) { return Parser(text).document(); }

std::string Json::write(const Value& value) {
    std::string json;
    append(json, value);
    return json;
}
