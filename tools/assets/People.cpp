#include "People.h"

#include <algorithm>
#include <stdexcept>

namespace {

using Words = std::vector<std::string>;

// The look of a trade or a people; everything that is left to chance differs from one to the next.
void dress(Person& p, const std::string& kind, Dice& dice) {
    p.skin = dice.pick(Words{"skin", "fairskin", "fairskin", "tanskin", "darkskin"});
    p.hairColour = dice.pick(Words{"brown", "black", "copper", "yellow", "leather", "orange", "brown"});
    if (p.age > 0.6f) p.hairColour = dice.pick(Words{"greyfur", "white"});
    p.hair =
        p.woman ? dice.pick(Words{"long", "long", "bob", "braids", "wild", "curly", "bun", "ponytail"})
                : dice.pick(Words{"short", "short", "cropped", "wild", "long", "bald", "curly", "receding", "topknot"});
    if (!p.woman) p.beard = dice.pick(Words{"", "", "short", "full", "goatee", "moustache", "long"});
    p.eyes = dice.pick(Words{"5a7ca0", "4c7c50", "7a5430", "6a7078"});
    if (kind == "warrior") {
        p.wears = dice.pick(Words{"plate", "plate", "mail"}),
        p.metal = dice.pick(Words{"steel", "darksteel", "bronze", "silver"}),
        p.cloth = dice.pick(Words{"crimson", "red", "blue", "brown", "green"});
        p.head = dice.pick(Words{"", "", "helm", "horns", "band"}),
        p.weapon = dice.pick(Words{"broadsword", "battle-axe", "warhammer", "halberd", "spear"});
    } else if (kind == "mage") {
        p.wears = "robe", p.metal = "gold", p.cloth = dice.pick(Words{"blue", "violet", "azure", "teal"});
        p.head = dice.pick(Words{"hat", "hood", "circlet", "", ""}),
        p.weapon = dice.pick(Words{"crystal-wand", "wizard-staff", "wizard-staff", "spell-book"});
    } else if (kind == "hunter") {
        p.wears = dice.pick(Words{"leather", "leather", "fur"}),
        p.cloth = dice.pick(Words{"green", "leather", "brown", "teal", "sand"});
        p.head = dice.pick(Words{"hood", "band", "", ""}), p.weapon = "bow", p.weaponMaterial = "wood",
        p.ears = dice.below(3) == 0;
    } else if (kind == "priest") {
        p.wears = "robe", p.metal = "gold", p.cloth = dice.pick(Words{"white", "yellow", "azure"});
        p.head = dice.pick(Words{"circlet", "hood", "", ""}),
        p.weapon = dice.pick(Words{"winged-scepter", "shepherds-crook", "spell-book", ""}), p.weaponMaterial = "gold";
    } else if (kind == "rogue") {
        p.wears = dice.pick(Words{"leather", "leather", "coat"}),
        p.cloth = dice.pick(Words{"black", "darkleather", "violet", "crimson"});
        p.head = dice.pick(Words{"hood", "hood", "mask", "band", ""}), p.weapon = "dagger";
        if (p.head == "mask") p.beard.clear();
    } else if (kind == "vorrak") {
        p.face = "wolf", p.skin = dice.pick(Words{"greyfur", "fur", "darkfur", "whitefur"}),
        p.wears = dice.pick(Words{"leather", "plate", "mail"});
        p.eyes = dice.pick(Words{"glow ffc030", "glow ff6020", "glow 90e0ff"}), p.metal = "darksteel",
        p.cloth = dice.pick(Words{"leather", "crimson", "blue", "brown"});
        p.weapon = dice.pick(Words{"", "", "battle-axe", "spear", "sabre"});
    } else if (kind == "undead") {
        p.face = "skull", p.skin = "bone", p.wears = dice.pick(Words{"robe", "plate", "mail"}),
        p.metal = dice.pick(Words{"darksteel", "rust"}), p.cloth = dice.pick(Words{"black", "violet", "green"});
        p.head = dice.pick(Words{"hood", "hood", "crown", ""}),
        p.eyes = dice.pick(Words{"glow 60ffd0", "glow a060ff", "glow ff5030"});
    } else if (kind == "orc") {
        p.skin = dice.pick(Words{"greenskin", "greyskin"}), p.tusks = true, p.ears = true,
        p.wears = dice.pick(Words{"fur", "plate", "bare"}), p.metal = "darksteel", p.cloth = "leather";
        p.hair = dice.pick(Words{"topknot", "mohawk", "bald", "wild"}), p.build = dice.pick(Words{"strong", "huge"});
        p.hairColour = "black", p.head = dice.pick(Words{"", "", "band", "horns"}), p.eyes = "glow ffb030",
        p.paint = dice.pick(Words{"", "stripes", "scar", "band"}),
        p.weapon = dice.pick(Words{"battle-axe", "spiked-mace"});
    } else if (kind == "demon") {
        p.skin = dice.pick(Words{"redskin", "violetskin", "greyskin"}), p.head = "horned", p.ears = true,
        p.wears = dice.pick(Words{"plate", "leather", "bare"}), p.metal = "darksteel", p.cloth = "black";
        p.hairColour = "black", p.eyes = dice.pick(Words{"glow ffd040", "glow ff4020", "glow d060ff"});
    } else if (kind == "elemental") {
        const bool fire = dice.below(2);
        p.skin = fire ? "lava" : "ice", p.hairColour = fire ? "fire" : "spirit", p.hair = "flames", p.beard.clear(),
        p.wears = dice.pick(Words{"plate", "bare"}), p.metal = "darkstone", p.cloth = "black",
        p.eyes = fire ? "glow fff0a0" : "glow e0ffff";
    } else {
        throw std::runtime_error("unknown kind of person " + kind);
    }
}

bool has(const std::string& text, std::initializer_list<const char*> words) {
    for (const char* word : words)
        if (text.find(word) != std::string::npos) return true;
    return false;
}

// What somebody does with what he holds and wears.
std::string usualPose(const Person& p, Dice& dice) {
    const std::string& w = p.weapon;
    const bool sly = p.head == "hood" || p.head == "mask";
    if (w.empty()) {
        if (!p.face.empty()) return dice.pick(Words{"roar", "crouch", "lurk", "cross", "roar"});
        if (p.wears == "robe") return dice.pick(Words{"pray", "bless", "cross", "cast", "think", "offer"});
        return dice.pick(Words{"hips", "cross", "think", "point"});
    }
    if (has(w, {"crossbow"})) return dice.pick(Words{"guard", "shoulder", "stand"});
    if (has(w, {"bow", "high-shot"}) && w != "bookmarklet") return dice.pick(Words{"draw", "draw", "stand", "hips"});
    if (has(w, {"book"})) return "read";
    if (has(w, {"two-handed", "great"})) return dice.pick(Words{"smash", "lean", "guard", "shoulder"});
    if (has(w, {"dagger", "knife", "stiletto", "claw"}))
        return dice.pick(Words{"crouch", "lurk", "guard", "lurk", "strike"});
    if (has(w, {"sword", "katana", "sab"}))
        return dice.pick(sly ? Words{"lurk", "crouch", "thrust", "guard"}
                             : Words{"guard", "strike", "salute", "shoulder", "thrust", "raise", "hips"});
    if (has(w, {"hammer", "axe", "mace", "club", "flail", "hatchet", "cleaver"}))
        return dice.pick(Words{"strike", "smash", "shoulder", "guard", "shoulder", "raise"});
    if (has(w, {"spear", "halberd", "trident", "lance", "scythe"}))
        return dice.pick(Words{"stand", "lean", "thrust", "guard", "stride"});
    if (has(w, {"staff", "crook"})) return dice.pick(Words{"lean", "cast", "stand", "bless", "point"});
    if (has(w, {"wand", "scepter"})) return dice.pick(Words{"bless", "point", "cast", "raise", "hips"});
    if (has(w, {"banner"})) return dice.pick(Words{"stand", "stride", "raise"});
    if (has(w, {"torch", "lantern"})) return dice.pick(Words{"raise", "stand"});
    return "hold";
}

std::string usualMien(const Person& p, Dice& dice) {
    if (has(p.pose, {"strike", "smash", "thrust", "roar"}))
        return dice.pick(Words{"fury", "shout", "stern", "grim", "grin"});
    if (has(p.pose, {"pray", "read", "bless"})) return dice.pick(Words{"calm", "kind", "dream", "closed", "weary"});
    if (has(p.pose, {"crouch", "lurk"})) return dice.pick(Words{"sly", "grim", "scorn", "grin", "stern"});
    if (p.tusks || p.head == "horned") return dice.pick(Words{"grim", "scorn", "fury", "grin", "proud"});
    if (p.woman) return dice.pick(Words{"calm", "proud", "kind", "smile", "sly", "dream", "doubt", "stern", "scorn"});
    return dice.pick(Words{"calm", "proud", "stern", "kind", "smile", "sly", "scorn", "doubt", "weary", "grim"});
}

// Words for what is striking about a face.
const struct Trait {
    const char* word;
    float Features::*feature;
    float value;
} TRAITS[] = {
    {"long face", &Features::width, -1.6f},       {"broad face", &Features::width, 1.6f},
    {"square jaw", &Features::jaw, 1.7f},         {"narrow jaw", &Features::jaw, -1.6f},
    {"strong chin", &Features::chin, 1.6f},       {"weak chin", &Features::chin, -1.6f},
    {"high cheeks", &Features::cheeks, 1.6f},     {"heavy brow", &Features::brow, 1.7f},
    {"long nose", &Features::noseLong, 1.7f},     {"short nose", &Features::noseLong, -1.5f},
    {"hooked nose", &Features::noseHook, 1.7f},   {"broad nose", &Features::noseWide, 1.8f},
    {"turned-up nose", &Features::noseUp, 1.7f},  {"full lips", &Features::lips, 1.6f},
    {"thin lips", &Features::lips, -1.6f},        {"wide mouth", &Features::mouthWide, 1.7f},
    {"small mouth", &Features::mouthWide, -1.5f}, {"large eyes", &Features::eyes, 1.6f},
    {"small eyes", &Features::eyes, -1.5f},       {"slanted eyes", &Features::slant, 1.6f},
};

// A misspelt word would quietly paint somebody else.
void check(const Person& p) {
    const std::tuple<const char*, const std::string&, Words> fields[] = {
        {"build", p.build, {"", "slim", "strong", "stout", "gaunt", "huge"}},
        {"hair",
         p.hair,
         {"short", "cropped", "receding", "long", "wild", "curly", "bob", "braids", "bun", "ponytail", "topknot",
          "mohawk", "bald", "flames", "snakes", "cobra"}},
        {"beard", p.beard, {"", "short", "full", "long", "braided", "goatee", "moustache"}},
        {"paint", p.paint, {"", "scar", "stripes", "band", "tattoo"}},
        {"face", p.face, {"", "wolf", "bull", "cat", "skull", "golem", "visor"}},
        {"wears", p.wears, {"plate", "mail", "leather", "coat", "robe", "fur", "bare"}},
        {"head",
         p.head,
         {"", "hood", "helm", "horns", "horned", "crown", "circlet", "band", "hat", "tricorne", "turban", "mask",
          "eyepatch"}},
        {"gaze", p.gaze, {"", "up", "down", "away"}},
    };
    for (const auto& [field, word, known] : fields)
        if (std::find(known.begin(), known.end(), word) == known.end())
            throw std::runtime_error(p.name + ": unknown " + std::string(field) + " " + word);
}

// Faces differ as people do: most are near the middle in most things.
void shape(Person& p, Dice& dice) {
    Features& f = p.features;
    const auto any = [&] { return (dice.between(-1, 1) + dice.between(-1, 1)) * 0.85f; };
    for (float* one : {&f.width, &f.jaw, &f.chin, &f.cheeks, &f.brow, &f.noseLong, &f.noseWide, &f.noseHook, &f.noseUp,
                       &f.lips, &f.mouthWide, &f.eyes, &f.slant, &f.gap})
        *one = any() * (p.woman ? 0.65f : 1.f);
    f.woman = p.woman, f.age = p.age, f.ears = p.ears, f.tusks = p.tusks;
    f.heavy = any() * 0.4f + (p.build == "stout"   ? 1
                              : p.build == "huge"  ? 0.5f
                              : p.build == "gaunt" ? -0.9f
                              : p.build == "slim"  ? -0.4f
                                                   : 0);
    if (p.woman)
        f.jaw = f.jaw * 0.5f - 0.4f, f.brow = f.brow * 0.4f - 0.4f, f.noseLong = f.noseLong * 0.6f - 0.2f,
        f.noseHook *= 0.4f;
    if (p.build == "strong" || p.build == "huge") f.jaw += 0.6f, f.brow += 0.4f;
    if (p.skin == "darkskin") f.noseWide += 0.7f, f.lips += 0.6f;
    if (p.tusks) f.jaw += 0.9f, f.brow += 0.9f, f.noseWide += 1.2f, f.noseLong -= 0.5f;
}

}  // namespace

Person Person::read(const nlohmann::json& entry, const std::string& name) {
    Dice dice(name + "person");
    const bool either = dice.below(2);
    const nlohmann::json e = entry.is_string() ? nlohmann::json{{"like", entry}} : entry;
    Person p;
    p.name = name;
    p.woman = e.value("woman", either && e.contains("like"));
    p.turn = dice.between(0.1f, 1) * (dice.below(2) ? 1.f : -1.f);
    p.age = p.woman ? dice.between(0.1f, 0.5f) : dice.between(0.15f, 0.75f);
    p.build = dice.pick(p.woman ? Words{"", "", "", "slim", "slim", "strong", "stout"}
                                : Words{"", "", "", "strong", "strong", "strong", "slim", "stout", "gaunt"});
    if (e.contains("like")) dress(p, e["like"], dice);
    if (p.wears != "robe" || dice.below(2))
        p.cape = dice.pick(Words{"", "", "crimson", "blue", "brown", "green", "darkfur", "violet"});
    for (auto [word, field] : {std::pair{"build", &p.build},
                               {"skin", &p.skin},
                               {"hair", &p.hair},
                               {"hairColour", &p.hairColour},
                               {"beard", &p.beard},
                               {"eyes", &p.eyes},
                               {"paint", &p.paint},
                               {"face", &p.face},
                               {"wings", &p.wings},
                               {"cape", &p.cape},
                               {"wears", &p.wears},
                               {"cloth", &p.cloth},
                               {"metal", &p.metal},
                               {"head", &p.head},
                               {"headMaterial", &p.headMaterial},
                               {"weapon", &p.weapon},
                               {"weaponMaterial", &p.weaponMaterial},
                               {"other", &p.other},
                               {"otherMaterial", &p.otherMaterial},
                               {"mien", &p.mien},
                               {"pose", &p.pose},
                               {"view", &p.view},
                               {"gaze", &p.gaze}})
        *field = e.value(word, *field);
    p.ears = e.value("ears", p.ears), p.tusks = e.value("tusks", p.tusks), p.turn = e.value("turn", p.turn),
    p.age = e.value("age", p.age);
    // A shield is for the other arm.
    if (p.weapon.find("shield") != std::string::npos && p.other.empty())
        p.other = std::exchange(p.weapon, "broadsword"), p.otherMaterial = std::exchange(p.weaponMaterial, "");
    if (p.pose.empty()) {
        const std::string usual = usualPose(p, dice);
        const bool isShield = p.other.find("shield") != std::string::npos;
        p.pose = p.other.empty() ? usual : isShield ? dice.pick(Words{"guard", "strike", "show", "raise"}) : "show";
    }
    if (p.mien.empty()) p.mien = usualMien(p, dice);
    if (p.view.empty())
        p.view = dice.pick(Words{"close", "close", "bust", "bust", "bust", "bust", "half", "half", "half", "half",
                                 "half", "half", "below", "below", "above", "above", "behind", "full"});
    if (p.view == "behind" && !p.wings.empty()) p.view = "half";  // wings would hide him
    check(p);
    shape(p, dice);
    for (const std::string& word : e.value("traits", Words{})) {
        const auto trait =
            std::find_if(std::begin(TRAITS), std::end(TRAITS), [&](const Trait& t) { return word == t.word; });
        if (trait == std::end(TRAITS)) throw std::runtime_error(p.name + ": unknown trait " + word);
        p.features.*trait->feature = trait->value;
    }
    return p;
}
