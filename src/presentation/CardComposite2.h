#pragma once
#include <map>
#include <string>
#include <string_view>

#include "presentation/CardFace.h"

// A second wording of card faces, for who designs them: it reads the newest card texts of the data folder, whatever the
// game ships, and prints costs and reminders inside the text. Only tools show it.
class CardComposite2 {
public:
    class CardTextData {
    public:
        struct Entry {
            std::string name, ability, flavor, artist;
        };
        static Entry Get(const std::string& id);  // empty for an unknown card
        // By the number in vacards.NUMBER.json; empty when there is no such file.
        static std::string NewestFile();

    private:
        static std::map<std::string, Entry> Load();
    };

    static std::string CardId(Card card);
    static CardFace SetCard(Card card);
    static std::string TypeLine(Card card);
    static std::string FormatRules(const std::string& ability, const std::string& cardName);
};
