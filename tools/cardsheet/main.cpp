#include <algorithm>
#include <chrono>
#include <cstdio>
#include <fstream>
#include <nlohmann/json.hpp>
#include <optional>
#include <string>
#include <thread>

#include "../Options.h"
#include "cardmodel/OrvantaCard.h"
#include "cardsets/CardSets.h"
#include "engine/base/Clock.h"
#include "engine/render/Graphics.h"
#include "engine/render/ImageFile.h"
#include "presentation/CardComposite2.h"
#include "presentation/CardPictures.h"
#include "presentation/FaceLayout.h"
#include "presentation/FacePicture.h"

using namespace engine;
using cards::CardText;

namespace {

constexpr const char* USAGE =
    "cardsheet FILE.png [HEIGHT] [ID...]\n"
    "Draws card faces of that height in pixels (710). Without ids: forty cards of all kinds, prints and scripts.\n"
    "An id is a card's number; 1000 more is its foil. 21:zh is the card in that language: with the texts of the data\n"
    "folder, else those of texts.json, where languages and kinds of cards stand that the game doesn't ship yet.\n"
    "21:draft prints the newest texts of the data folder in their own wording.\n";

constexpr const char* FORTY[] = {"1",   "7",      "12",   "1005", "10:vi",    "1:de",     "21",  "1024",
                                 "34",  "34:ko",  "41",   "60",   "60:ru",    "21:zh",    "44",  "1050",
                                 "56",  "70",     "75",   "85",   "1090",     "100",      "105", "115",
                                 "119", "120:th", "7:ja", "130",  "30181:en", "30182:en", "150", "155",
                                 "160", "165",    "170",  "1175", "180",      "185",      "190", "200"};

nlohmann::json Texts() { return nlohmann::json::parse(std::ifstream(SHEET_FOLDER "/texts.json")); }

std::optional<CardFace> FaceFor(const std::string& name) {
    const int id = std::stoi(name);
    const TemporaryCard made(id);
    const Card card = made;
    const bool isFoil = Has(card->CardFlag, CardFlag::Foil);
    const size_t colon = name.find(':');
    const std::string language = colon == name.npos ? "" : name.substr(colon + 1);
    CardText::LanguageOverride = language;
    if (language.empty()) return CardFace::Of(card, isFoil);
    const std::string key = CardText::Id(card->CardSet, card->CardNumber, "");
    if (language == "draft") return CardComposite2::SetCard(card);
    CardText::Entry entry = CardText::TryGet(key).value_or(CardText::Entry());
    if (entry.localized) return CardFace::Of(card, isFoil);
    for (const auto& text : Texts()) {
        if (text["id"] != key || text["language"] != language) continue;
        entry.name = text.value("name", entry.name);
        entry.faction = text.value("faction", entry.faction);
        entry.cost = text.value("cost", entry.cost);
        entry.typeline = text["typeline"];
        entry.ability = text["ability"];
        entry.flavor = text["flavor"];
        entry.localized = language != "en";
        if (text.value("type", "") == "Location") card->CardType = CardTypeEnum::Location;
        return CardFace::From(card, entry, language, isFoil);
    }
    return {};
}

}  // namespace

int main(int count, char** arguments) {
    try {
        const std::vector<std::string> words = Options(count, arguments, USAGE).words;
        if (words.empty()) return std::fprintf(stderr, "%s", USAGE), 2;
        LoadCardSets();
        const float scale = words.size() > 1 ? std::stof(words[1]) / FaceLayout::LONG : 1;
        std::vector<std::string> names(words.begin() + std::min<std::ptrdiff_t>(std::ssize(words), 2), words.end());
        if (names.empty()) names.assign(std::begin(FORTY), std::end(FORTY));

        Graphics& graphics = Graphics::Get();
        graphics.Open(64, 64, "", true);
        std::vector<TexturePtr> pictures;
        double longest = 0, sum = 0;
        for (const std::string& name : names) {
            const auto face = FaceFor(name);
            if (!face) {
                std::fprintf(stderr, "%s: no such card, or it has no texts\n", name.c_str());
                continue;
            }
            std::string art;
            for (const std::string& one : face->art)
                if (art.empty() && CardPictures::Local(one)) art = one;
            const FacePicture picture(*face, art);
            // The game decodes art beside its frames.
            while (!art.empty() && !CardPictures::Prepare(art, picture.ArtWidth(scale))) std::this_thread::yield();
            const double start = Clock::RealTime();
            pictures.push_back(picture.Compose(scale));
            const double seconds = Clock::RealTime() - start;
            if (pictures.size() > 1) longest = std::max(longest, seconds), sum += seconds;
        }
        const int columns = std::clamp(int(pictures.size()), 1, 8),
                  rows = (int(pictures.size()) + columns - 1) / columns;
        const float gap = 8, width = FaceLayout::SHORT * scale + gap, height = FaceLayout::LONG * scale + gap;
        const TexturePtr sheet =
            Texture::CreateTarget(int(width * float(columns) + gap), int(height * float(rows) + gap));
        graphics.Begin(sheet.get(), Hex(0x252A30));
        for (size_t i = 0; i < pictures.size(); ++i) {
            const float w = float(pictures[i]->Width()), h = float(pictures[i]->Height());
            const float fit = std::min(1.f, (width - gap) / w);
            graphics.Box(
                *pictures[i],
                {gap + width * float(int(i) % columns), gap + height * float(int(i) / columns), w * fit, h * fit},
                {0, 0, 1, 1}, {});
        }
        graphics.End();
        SavePng(words[0], sheet->Read());
        std::printf("%zu cards, %.1f ms each, the slowest %.1f ms\n", pictures.size(),
                    sum * 1000 / double(std::max<size_t>(1, pictures.size() - 1)), longest * 1000);
        pictures.clear();
        return 0;
    } catch (const std::exception& error) {
        return std::fprintf(stderr, "%s\n", error.what()), 1;
    }
}
