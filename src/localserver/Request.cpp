#include <algorithm>

#include "engine/base/Strings.h"
#include "engine/net/HttpRequest.h"
#include "localserver/Endpoints.h"
#include "localserver/ServerData.h"

std::string Request::Text(std::string_view key) const {
    const auto field = fields.find(key);
    return field == fields.end() ? "" : field->second;
}

std::string Request::Decoded(std::string_view key) const { return engine::UnescapeUrl(Text(key)); }

std::string Refusal::In(std::string_view language) const {
    return engine::Replace(Translated(text, language), "{name}", name);
}

int Request::Number(std::string_view key, int otherwise) const {
    return engine::ParseInt(Text(key)).value_or(otherwise);
}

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
