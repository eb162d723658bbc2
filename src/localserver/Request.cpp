#include <algorithm>

#include "engine/base/Strings.h"
#include "engine/net/HttpRequest.h"
#include "localserver/Endpoints.h"
#include "localserver/ServerData.h"
#include "match/DeckText.h"

static const std::string& NotTooLong(const std::string& text, std::size_t longest) {
    if (engine::LengthOf(text) > longest) throw Refusal{"Error: This message is too long."};
    return text;
}

Request::Request(int player, Caller caller, Fields fields, Database& db, RealTime& realTime)
    : player(player), caller(std::move(caller)), db(db), realTime(realTime), fields(std::move(fields)) {}

const std::string& Request::Raw(std::string_view key) const {
    static const std::string missing;
    const auto field = fields.find(key);
    return field == fields.end() ? missing : field->second;
}

std::string Request::Text(std::string_view key, std::size_t longest) const { return NotTooLong(Raw(key), longest); }

std::string Request::Decoded(std::string_view key, std::size_t longest) const {
    return NotTooLong(engine::UnescapeUrl(Raw(key)), longest);
}

std::vector<int> Request::Ids(std::string_view key) const {
    constexpr std::size_t LONGEST_LIST = 4000;
    return DeckText::ReadIds(Text(key, LONGEST_LIST));
}

std::string Refusal::In(std::string_view language) const {
    return engine::Replace(Translated(text, language), "{name}", name);
}

int Request::Number(std::string_view key, int otherwise) const {
    return engine::ParseInt(Raw(key)).value_or(otherwise);
}

std::string Request::Language() const { return Raw("lang"); }

std::string Neutral(std::string_view text, std::string_view separators) {
    std::string neutral = engine::ToUtf8(engine::ToCodePoints(text));  // other bytes would fit into no frame
    std::ranges::replace_if(
        neutral,
        [&](char c) {
            return static_cast<unsigned char>(c) < ' ' || c == '\x7f' || c == '<' || c == '>' ||
                   separators.find(c) != separators.npos;
        },
        ' ');
    return neutral;
}
