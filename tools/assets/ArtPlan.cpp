/*
 * Turns a card into an ArtPlan, which says what its picture shows and how. planFor seeds one Dice
 * from the card's id, settles the class and its Look, decides between person, orb and icon with
 * personFor, powerFor and iconFor, and then fills in place, mood, size and pose of things. What
 * the card's "art" object states goes before what is rolled. The one Dice is handed from function
 * to function, so the order and number of rolls are part of the result: a roll added or moved
 * changes the choices after it.
 */
#include "Illustration.h"

#include <algorithm>

// Chooses a picture for cards that don't say theirs: the card's name is searched for things that can be
// drawn, and class and attack set the colours and the place.
namespace {

// Splits at anything but a letter, so digits go too: "snowflake-2" gives just "snowflake". An
// apostrophe is skipped without ending the word, which turns "Hunter's" into "hunters" and, after
// the step below, "hunter". Text without letters gives an empty list.
std::vector<std::string> wordsOf(const std::string& text) {
    std::vector<std::string> words(1);
    for (char c : text) {
        if (std::isalpha(static_cast<unsigned char>(c)))
            words.back() += char(std::tolower(c));
        else if (c != '\'' && !words.back().empty())
            words.emplace_back();
    }
    // Drops a plural s so that cards and icon names meet in the same form: "swords" becomes
    // "sword". Words of up to three letters and those in -ss, such as "cross", stay as they are.
    for (std::string& word : words)
        if (word.size() > 3 && word.back() == 's' && word[word.size() - 2] != 's') word.pop_back();
    // The loop opens a new word at a separator, so text that ends in one leaves an empty word
    // behind.
    if (words.back().empty()) words.pop_back();
    return words;
}

// Words of card names that no silhouette is named after.
const std::map<std::string, const char*> WORDS = {
    {"fire", "fire-spell-cast"},
    {"flame", "fire-zone"},
    {"inferno", "fire-zone"},
    {"blaze", "burning-embers"},
    {"ember", "burning-embers"},
    {"frost", "frostfire"},
    {"frozen", "frozen-orb"},
    {"ice", "ice-spell-cast"},
    {"winter", "snowflake-2"},
    {"snow", "snowflake-1"},
    {"thunder", "lightning-storm"},
    {"storm", "lightning-storm"},
    {"light", "sunbeams"},
    {"holy", "holy-grail"},
    {"prayer", "prayer"},
    {"heal", "healing"},
    {"death", "grim-reaper"},
    {"dead", "raise-skeleton"},
    {"undead", "shambling-zombie"},
    {"bone", "skeleton"},
    {"blood", "bleeding-wound"},
    {"soul", "soul-vessel"},
    {"spirit", "spectre"},
    {"shadow", "shadow-grasp"},
    {"night", "night-sky"},
    {"moon", "moon-bats"},
    {"sun", "sun-priest"},
    {"mage", "wizard-face"},
    {"wizard", "wizard-face"},
    {"witch", "witch-face"},
    {"priest", "monk-face"},
    {"knight", "mounted-knight"},
    {"warrior", "barbarian"},
    {"soldier", "swordman"},
    {"hunter", "bowman"},
    {"archer", "bowman"},
    {"thief", "rogue"},
    {"assassin", "hooded-assassin"},
    {"poison", "poison-bottle"},
    {"plague", "plague-doctor-profile"},
    {"curse", "cursed-star"},
    {"trap", "wolf-trap"},
    {"sword", "broadsword"},
    {"blade", "rune-sword"},
    {"bow", "high-shot"},
    {"arrow", "flaming-arrow"},
    {"staff", "wizard-staff"},
    {"wand", "crystal-wand"},
    {"dagger", "bowie-knife"},
    {"axe", "battle-axe"},
    {"hammer", "thor-hammer"},
    {"armor", "breastplate"},
    {"plate", "breastplate"},
    {"robe", "robe"},
    {"cloak", "cloak"},
    {"helm", "warlord-helmet"},
    {"shield", "templar-shield"},
    {"ring", "skull-ring"},
    {"book", "spell-book"},
    {"tome", "spell-book"},
    {"scroll", "scroll-unfurled"},
    {"potion", "potion-ball"},
    {"gold", "open-treasure-chest"},
    {"wolf", "wolf-howl"},
    {"dragon", "spiked-dragon-head"},
    {"demon", "daemon-skull"},
    {"devil", "devil-mask"},
    {"angel", "angel-outfit"},
    {"giant", "giant"},
    {"beast", "beast-eye"},
    {"golem", "rock-golem"},
    {"forest", "forest"},
    {"tree", "oak"},
    {"stone", "rock-golem"},
    {"earth", "earth-crack"},
    {"water", "big-wave"},
    {"sea", "sea-serpent"},
    {"wind", "tornado"},
    {"ship", "galleon"},
    {"pirate", "pirate-captain"},
    {"king", "crown"},
    {"queen", "queen-crown"},
    {"war", "crossed-swords"},
    {"battle", "sword-clash"},
    {"strike", "sword-slice"},
    {"rage", "enrage"},
    {"power", "embrassed-energy"},
    {"energy", "energise"},
    {"mind", "brain"},
    {"tower", "stone-tower"},
    {"castle", "castle"},
    {"temple", "greek-temple"},
    {"gate", "magic-portal"},
    {"portal", "magic-portal"},
    {"camp", "forest-camp"},
    {"village", "village"},
    {"cave", "cave-entrance"},
};

// Silhouettes of our own times have no place in this world.
bool modern(const std::string& icon) {
    // Whole words are compared, so "card" bars "card-pick" but not "cardinal". The test applies to
    // the free search in iconFor, not to icons named in a table or by the card.
    for (const char* word :
         {"car",         "gun",      "tank",   "phone",   "rocket",   "robot", "missile",     "flag",
          "ball",        "abstract", "dice",   "card",    "computer", "plane", "truck",       "bus",
          "space",       "pistol",   "radio",  "tv",      "test",     "level", "button",      "inverted",
          "perspective", "meeple",   "police", "nuclear", "camera",   "bike",  "boat-engine", "bomb",
          "grenade",     "player",   "chart",  "minus",   "plus",     "usa",   "france"})
        for (const std::string& part : wordsOf(icon))
            if (part == word) return true;
    return false;
}

// Beasts and monsters whose silhouettes say it best.
const char* const BEASTS[] = {"dragon",  "spider",  "golem",    "snake",  "serpent", "worm",   "bear",
                              "raven",   "crow",    "eagle",    "hawk",   "owl",     "horse",  "unicorn",
                              "griffin", "hydra",   "scorpion", "bat",    "rat",     "cat",    "tiger",
                              "lion",    "frog",    "toad",     "crab",   "octopus", "kraken", "shark",
                              "ghost",   "spectre", "treant",   "beetle", "boar",    "ship"};

// iconFor tries these words first, and personFor refuses to make a person of them. "wolf" isn't
// among them: it stands in PEOPLE as a vorrak.
bool isBeast(const std::string& word) {
    return std::find(std::begin(BEASTS), std::end(BEASTS), word) != std::end(BEASTS);
}

// The subtype follows the name, so after the reversal its words are tried before the name's.
// "Frost Mage" with the subtype "Human" is searched as human, mage, frost.
std::string iconFor(const nlohmann::json& card, const IconBook& icons, Dice& dice) {
    std::vector<std::string> words = wordsOf(card.value("name", "") + " " + card.value("subtype", ""));
    std::reverse(words.begin(), words.end());  // the thing itself stands last: "Flaming Arrow"
    // But a beast outshines all else: "Spider Queen".
    std::stable_partition(words.begin(), words.end(), isBeast);
    for (const std::string& word : words) {
        // A table entry counts if the icon book has its drawing; otherwise the word goes on to the
        // search through the icon names.
        if (const auto known = WORDS.find(word); known != WORDS.end() && icons.has(known->second)) return known->second;
        // Words of one or two letters, such as "of", would say nothing about the picture.
        if (word.size() < 3) continue;
        std::vector<std::string> fitting;
        for (const std::string& name : icons.names()) {
            const std::vector<std::string> parts = wordsOf(name);
            if (std::find(parts.begin(), parts.end(), word) != parts.end() && !modern(name)) fitting.push_back(name);
        }
        // The first word that fits decides, and the dice choose among its icons; later words
        // aren't looked at.
        if (!fitting.empty()) return dice.pick(fitting);
    }
    static const std::map<std::string, std::vector<std::string>> byType = {
        {"Hero", {"warlord-helmet", "cowled", "woman-elf-face", "barbarian", "crowned-skull"}},
        {"Ally",
         {"swordman", "swordwoman", "bowman", "cowled", "barbarian", "hooded-figure", "visored-helm",
          "black-knight-helm", "elf-helmet", "dwarf-face", "wizard-face"}},
        {"Item", {"crystal-shine", "gem-pendant", "rune-stone", "jeweled-chalice", "crystal-ball"}},
        {"Ability",
         {"magic-swirl", "star-swirl", "concentration-orb", "embrassed-energy", "glowing-hands", "bolt-spell-cast",
          "triorb"}},
        {"Location", {"castle", "ancient-ruins", "stone-tower", "greek-temple", "mountain-cave", "viking-longhouse"}},
    };
    // No word led to a picture, so the type decides. A missing or unknown type counts as Ability.
    const auto list = byType.find(card.value("type", "Ability"));
    return dice.pick(list != byType.end() ? list->second : byType.at("Ability"));
}

// Words that name a kind of person (see People.h).
const std::map<std::string, const char*> PEOPLE = {
    {"mage", "mage"},        {"wizard", "mage"},
    {"witch", "mage"},       {"sorcerer", "mage"},
    {"sorceress", "mage"},   {"warlock", "mage"},
    {"scholar", "mage"},     {"sage", "mage"},
    {"priest", "priest"},    {"priestess", "priest"},
    {"cleric", "priest"},    {"monk", "priest"},
    {"acolyte", "priest"},   {"healer", "priest"},
    {"oracle", "priest"},    {"knight", "warrior"},
    {"warrior", "warrior"},  {"soldier", "warrior"},
    {"guard", "warrior"},    {"guardian", "warrior"},
    {"captain", "warrior"},  {"champion", "warrior"},
    {"templar", "warrior"},  {"crusader", "warrior"},
    {"defender", "warrior"}, {"berserker", "warrior"},
    {"hunter", "hunter"},    {"archer", "hunter"},
    {"ranger", "hunter"},    {"tracker", "hunter"},
    {"scout", "hunter"},     {"trapper", "hunter"},
    {"thief", "rogue"},      {"rogue", "rogue"},
    {"assassin", "rogue"},   {"bandit", "rogue"},
    {"pirate", "rogue"},     {"smuggler", "rogue"},
    {"spy", "rogue"},        {"outlaw", "rogue"},
    {"vorrak", "vorrak"},    {"wolf", "vorrak"},
    {"werewolf", "vorrak"},  {"undead", "undead"},
    {"zombie", "undead"},    {"skeleton", "undead"},
    {"lich", "undead"},      {"necromancer", "undead"},
    {"orc", "orc"},          {"ogre", "orc"},
    {"goblin", "orc"},       {"troll", "orc"},
    {"brute", "orc"},        {"demon", "demon"},
    {"devil", "demon"},      {"fiend", "demon"},
    {"imp", "demon"},        {"elemental", "elemental"},
};
std::string personFor(const nlohmann::json& card, const std::string& user, Dice& dice) {
    const std::vector<std::string> words = wordsOf(card.value("name", "") + " " + card.value("subtype", ""));
    // An empty answer tells planFor to show no person; the card then gets an icon.
    if (std::any_of(words.begin(), words.end(), isBeast)) return "";
    // Unlike in iconFor, words are read in the card's order: "Pirate Captain" is a rogue, since
    // pirate comes before captain. A match uses no dice.
    for (const std::string& word : words)
        if (const auto known = PEOPLE.find(word); known != PEOPLE.end()) return known->second;
    // Shadow names demon twice, so it has two chances in five.
    static const std::map<std::string, std::vector<std::string>> byUser = {
        {"Warrior", {"warrior"}},     {"Mage", {"mage"}},
        {"Hunter", {"hunter"}},       {"Priest", {"priest"}},
        {"Rogue", {"rogue"}},         {"Vorrak", {"vorrak"}},
        {"Elemental", {"elemental"}}, {"Shadow", {"demon", "orc", "undead", "rogue", "demon"}},
    };
    static const std::vector<std::string> anyone = {"warrior", "hunter", "mage", "priest", "rogue"};
    const auto list = byUser.find(user);
    return dice.pick(list != byUser.end() ? list->second : anyone);
}

// The power that a spell's name speaks of.
std::string powerFor(const nlohmann::json& card, const std::string& user) {
    static const std::map<std::string, const char*> powers = {
        {"fire", "fire"},           {"flame", "fire"},        {"flaming", "fire"},
        {"burning", "fire"},        {"inferno", "fire"},      {"ice", "ice"},
        {"frost", "ice"},           {"frozen", "ice"},        {"winter", "ice"},
        {"lightning", "lightning"}, {"thunder", "lightning"}, {"storm", "lightning"},
        {"shock", "lightning"},     {"poison", "poison"},     {"acid", "poison"},
        {"plague", "poison"},       {"venom", "poison"},      {"holy", "holy"},
        {"light", "holy"},          {"divine", "holy"},       {"blessing", "holy"},
        {"heal", "holy"},           {"blood", "ruby"},        {"soul", "spirit"},
        {"spirit", "spirit"},       {"ghost", "spirit"},      {"shadow", "arcane"},
        {"dark", "arcane"},
    };
    // The first word with a power wins, so "Frozen Flame" is ice. The subtype isn't read.
    for (const std::string& word : wordsOf(card.value("name", "")))
        if (const auto power = powers.find(word); power != powers.end()) return power->second;
    static const std::map<std::string, const char*> byUser = {
        {"Mage", "arcane"}, {"Priest", "holy"}, {"Elemental", "lightning"}};
    // Classes missing here give an empty power, which makes planFor add an icon to the person.
    const auto power = byUser.find(user);
    return power != byUser.end() ? power->second : "";
}

// One mood and one place are rolled from their lists, while the materials are taken over whole and
// in order. The first material also serves for a held icon and as the fallback for the deed's orb,
// so the lists must not be empty.
struct Look {
    std::vector<std::string> moods, places, materials;
};
const std::map<std::string, Look> LOOKS = {
    {"Warrior",
     {{"dawn", "blood", "hearth", "dusk"}, {"keep", "ruins", "peaks", "hall"}, {"steel", "crimson", "gold"}}},
    {"Mage", {{"arcane", "frost", "storm"}, {"vortex", "hall", "peaks", "ruins"}, {"azure", "violet", "silver"}}},
    {"Hunter", {{"forest", "dawn", "noon"}, {"woods", "peaks", "village"}, {"leather", "green", "bronze"}}},
    {"Priest", {{"holy", "rose", "noon"}, {"hall", "sky", "keep"}, {"white", "gold", "azure"}}},
    {"Rogue", {{"night", "shadow", "hearth"}, {"night", "village", "ruins"}, {"darkleather", "darksteel", "crimson"}}},
    {"Vorrak", {{"night", "dusk", "forest"}, {"night", "woods", "peaks"}, {"greyfur", "bone", "leather"}}},
    {"Elemental",
     {{"arcane", "inferno", "sea", "storm"}, {"volcano", "vortex", "storm", "cave"}, {"spirit", "stone", "arcane"}}},
    {"Human", {{"noon", "dawn", "rose", "sea"}, {"keep", "village", "coast", "peaks"}, {"steel", "blue", "leather"}}},
    {"Shadow",
     {{"shadow", "blood", "dusk", "ghost", "inferno"},
      {"graves", "cave", "volcano", "ruins", "swamp"},
      {"darksteel", "violetskin", "bone"}}},
    {"Neutral",
     {{"dusk", "storm", "desert", "sea"}, {"ruins", "desert", "coast", "peaks"}, {"bronze", "stone", "leather"}}},
};

}  // namespace

// Where things are at home: how they lie or stand, and on what in each place.
static Rest restFor(const nlohmann::json& art, const std::string& type, const ArtPlan& plan, Dice& dice) {
    using Words = std::vector<std::string>;
    static const std::map<std::string, Words> grounds = {
        {"peaks", {"rock"}},
        {"glacier", {"snow"}},
        {"volcano", {"rock"}},
        {"woods", {"grass"}},
        {"ruins", {"earth", "floor"}},
        {"keep", {"floor", "grass"}},
        {"graves", {"earth"}},
        {"coast", {"sand"}},
        {"storm", {"rock"}},
        {"desert", {"sand"}},
        {"village", {"earth", "grass"}},
        {"swamp", {"earth"}},
        {"cave", {"rock"}},
        {"hall", {"floor"}},
        {"sky", {"rock"}},
        {"night", {"grass"}},
        {"vortex", {"altar"}},
        {"burst", {"rock"}},
    };
    // Indoors, small things get furniture or a wall to rest on instead of the ground.
    const bool indoors =
        plan.place == "hall" || plan.place == "village" || plan.place == "keep" || plan.place == "vortex";
    // Looks for parts of the icon's name, not whole words, hence "-ring" with its dash: it finds
    // "skull-ring" but not "string". The first branch below that matches wins, so special names
    // come before general ones: "gear-hammer" would be laid down, hung or stuck if "hammer" were
    // tested earlier.
    const auto named = [&](const Words& words) {
        return std::any_of(words.begin(), words.end(),
                           [&](const std::string& w) { return plan.icon.find(w) != std::string::npos; });
    };
    const auto known = grounds.find(plan.place);
    // Rolled before it is known whether the ground is needed, and kept for a change of how at the
    // end.
    const std::string ground = known != grounds.end() ? dice.pick(known->second) : "rock";
    Rest rest{"stands", ground, dice.between(-32, 32)};
    if (!plan.figure.empty()) {
        if (plan.figure == "floats") rest.how = "floats";
        if (dice.below(2)) rest.turn += 180;  // seen from behind
    } else if (named({"wolf-howl"})) {
        if (dice.below(2)) rest.turn += 180;
    } else if (named({"ship", "pirate-flag", "galleon", "caravel", "drakkar", "sailboat", "big-wave", "sea-serpent"})) {
        // Turned 35 to 65 degrees one way or the other, so that a ship isn't seen head-on.
        rest = {"stands", "water", (dice.below(2) ? 1.f : -1.f) * dice.between(35, 65)};
    } else if (named({"book",     "scroll", "map",   "notebook", "death-note", "-ring",  "pendant", "necklace", "glove",
                      "gauntlet", "bracer", "mask",  "manacles", "handcuffs",  "-chain", "chains",  "chained",  "key",
                      "padlock",  "fangs",  "coins", "yarn",     "seal",       "trap",   "lasso",   "net"})) {
        // table is listed twice to come up twice as often as velvet or altar.
        rest = {"lies", indoors ? dice.pick(Words{"table", "velvet", "table", "altar"}) : rest.where, rest.turn};
    } else if (named({"bottle", "potion", "chalice", "glass", "candle", "crown", "crystal-ball", "hourglass", "incense",
                      "cauldron"})) {
        if (indoors) rest.where = dice.pick(Words{"table", "table", "velvet", "altar"});
    } else if (type == "Item" && named({"shield", "bow", "crossed", "swords"})) {
        rest = {indoors ? "hangs" : "lies", indoors ? dice.pick(Words{"wall", "boards"}) : rest.where, rest.turn};
    } else if (named({"floating"})) {
        rest.how = "floats";
    } else if (named({"altar", "gear-hammer"})) {
        // stand as they are
    } else if (named({"mace", "club", "stick"})) {
        rest.how = "lies";
        if (indoors) rest.where = dice.pick(Words{"table", "altar"});
    } else if (named({"sword", "blade", "saber", "dagger", "knife", "stiletto", "machete", "axe", "hammer", "staff",
                      "wand", "scepter", "spear", "trident", "scythe"})) {
        rest.how = dice.pick(indoors ? Words{"lies", "hangs", "stuck"} : Words{"lies", "stuck"});
        // stuck keeps the ground as its place, even indoors; the other two need a new one there.
        if (rest.how == "hangs") rest.where = dice.pick(Words{"wall", "boards"});
        if (rest.how == "lies" && indoors) rest.where = dice.pick(Words{"table", "velvet", "altar"});
    }
    const std::string how = art.value("how", rest.how);
    // The rolled place belongs to the rolled how. If the card changes that, the place is chosen
    // again: a sword rolled to hang on boards, but told to lie, goes to the ground. A "where" from
    // the card still wins.
    if (how != rest.how) rest.where = how == "hangs" ? "wall" : ground;
    return {how, art.value("where", rest.where), art.value("turn", rest.turn)};
}

ArtPlan planFor(const nlohmann::json& card, const IconBook& icons) {
    ArtPlan plan;
    // The id is required: at throws without it. As the seed it ties the rolls to the card.
    plan.seed = card.at("id");
    Dice dice(plan.seed + "plan");
    const nlohmann::json art = card.value("art", nlohmann::json::object());
    const auto users = card.value("for", std::vector<std::string>{"Neutral"});
    // A card for several classes takes one of them by chance. An empty list would leave nothing to
    // index, hence the check.
    const std::string user = users.empty() ? "Neutral" : users[size_t(dice.below(int(users.size())))];
    const auto known = LOOKS.find(user);
    const Look& look = known != LOOKS.end() ? known->second : LOOKS.at("Neutral");
    const std::string type = card.value("type", "Ability");
    const bool ability = type == "Ability";

    if (art.contains("person")) {
        // What else the picture shows has to be held.
        nlohmann::json who = art["person"].is_string() ? nlohmann::json{{"like", art["person"]}} : art["person"];
        if (art.contains("icon")) {
            // The icon goes into the weapon hand, or into the other one if the card already names
            // a weapon. It also becomes the plan's icon further down.
            const std::string hand = who.value("weapon", "").empty() ? "weapon" : "other";
            who[hand] = art["icon"], who[hand + "Material"] = art.value("materials", look.materials)[0];
        }
        if (art.contains("orb") && !who.contains("pose"))
            who["pose"] = dice.pick(std::vector<std::string>{"cast", "cast", "offer"});
        if ((type == "Hero" || art.contains("icon") || art.contains("orb")) && !who.contains("view"))
            who["view"] = dice.pick(std::vector<std::string>{"bust", "half", "half"});
        // "as" replaces the id as the seed, which lets several cards show the same person.
        plan.person = Person::read(who, who.value("as", plan.seed));
        // Companions are of his kind, but other people.
        for (int i = 0; i < who.value("company", 0); i++) {
            // The copy keeps what is common, such as kind and weapon, and loses what marks a
            // single person; the number added to the seed then sets the companions apart from him
            // and from each other.
            nlohmann::json friendly = who;
            for (const char* own : {"turn", "age", "hair", "hairColour", "beard", "woman", "other", "view", "head"})
                friendly.erase(own);
            plan.company.push_back(Person::read(friendly, plan.seed + std::to_string(i)));
        }
    } else if (art.empty() && (type == "Ally" || type == "Hero" || (ability && dice.below(5) < 3))) {
        // Reached by allies, heroes and about three in five abilities, if the card has no art of
        // its own.
        const std::string kind = personFor(card, user, dice);
        if (!kind.empty()) plan.person = Person::read(kind, plan.seed);
        if (plan.person && ability) plan.orb = powerFor(card, user);
    }
    // An icon is wanted if the card names one, if nothing else would fill the picture, or if a
    // spell without art found no power, as with a Warrior spell whose name speaks of none.
    if (art.contains("icon") || (!plan.person && !art.contains("orb") && !art.contains("figure")) ||
        (art.empty() && ability && plan.orb.empty()))
        plan.icon = art.contains("icon") ? art["icon"].get<std::string>() : iconFor(card, icons, dice);
    plan.materials = art.value("materials", look.materials);
    // The pick is an argument and so is rolled even when the card sets the mood, which keeps the
    // following rolls the same.
    plan.mood = art.value("mood", dice.pick(look.moods));
    // About two in three abilities take place in a vortex or burst; the others use the places of
    // the class. Here too the rolls happen whether or not the card names a place.
    plan.place =
        art.value("place", ability && dice.below(3) ? (dice.below(2) ? "vortex" : "burst") : dice.pick(look.places));
    plan.with = art.value("with", std::vector<std::string>{});
    plan.size = art.value("size", type == "Location" ? 0.52f : plan.person || !ability ? 0.8f : 0.72f);
    // An ally or hero without a person, such as a beast, is left out here too and gets no rest.
    if (!plan.person && type != "Ally" && type != "Hero") {
        plan.figure = art.value("figure", "");
        plan.deed = {art.value("deed", ""), art.value("orb", plan.materials[0])};
        // Comes after icon, place and figure are set, because restFor reads them from the plan.
        plan.rest = restFor(art, type, plan, dice);
    }
    plan.turn = art.value("turn", 0.f);
    plan.mirrored = art.value("mirrored", bool(dice.below(2)));
    plan.solid = art.value("solid", false);
    plan.floating = art.value("floating", false);
    plan.sparks = art.value("sparks", "");
    plan.halo = type == "Hero";
    plan.orb = art.value("orb", plan.orb);
    plan.eyes = art.value("eyes", "");
    // People don't all stand in the same spot.
    const float aside = plan.person ? dice.between(-0.05f, 0.05f) : 0;
    // A shift from the card needs two numbers, as at throws on a shorter list.
    const auto shift = art.value("shift", std::vector<float>{aside, 0});
    plan.shift = {shift.at(0), shift.at(1)};
    // A size from the card is kept exactly; otherwise 0.8 becomes something from about 0.75 to
    // 0.9.
    if (plan.person && !art.contains("size")) plan.size *= dice.between(0.94f, 1.12f);
    return plan;
}
