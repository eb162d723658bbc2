#include "Artist.h"

#include <stdexcept>

// The look of a trade or a people; everything that is left to chance differs from one to the next.
static Person typical(const std::string& kind, bool woman, Dice& dice) {
    Person p;
    using Words = std::vector<std::string>;
    p.woman = woman;
    p.turn = dice.between(0.2f, 0.6f) * (dice.below(2) ? 1.f : -1.f);
    p.skin = dice.pick(Words{"skin", "fairskin", "fairskin", "tanskin", "darkskin"});
    p.hairColour = dice.pick(Words{"brown", "black", "copper", "yellow", "leather", "orange", "greyfur"});
    p.hair = p.woman ? dice.pick(Words{"long", "long", "bob", "braids", "wild"})
                     : dice.pick(Words{"short", "short", "wild", "long", "bald"});
    if (!p.woman) p.beard = dice.pick(Words{"", "short", "full", "short"});
    p.eyes = dice.pick(Words{"5a7ca0", "4c7c50", "7a5430", "6a7078"});
    p.age = p.woman ? 0 : dice.unit();
    if (kind == "warrior") {
        p.wears = "plate", p.metal = dice.pick(Words{"steel", "darksteel", "bronze", "silver"}),
        p.cloth = dice.pick(Words{"crimson", "red", "blue", "brown"});
        p.head = dice.pick(Words{"", "helm", "horns", "band"}),
        p.weapon = dice.pick(Words{"broadsword", "battle-axe", "warhammer", "sharp-halberd"});
    } else if (kind == "mage") {
        p.wears = "robe", p.metal = "gold", p.cloth = dice.pick(Words{"blue", "violet", "azure", "teal"});
        p.head = dice.pick(Words{"hat", "hood", "circlet", ""}),
        p.weapon = dice.pick(Words{"crystal-wand", "wizard-staff", "orb-wand"}), p.weaponMaterial = "wood";
    } else if (kind == "hunter") {
        p.wears = dice.pick(Words{"leather", "fur"}), p.cloth = dice.pick(Words{"green", "leather", "brown"});
        p.head = dice.pick(Words{"hood", "band", ""}), p.weapon = "pocket-bow", p.weaponMaterial = "wood",
        p.ears = dice.below(3) == 0;
    } else if (kind == "priest") {
        p.wears = "robe", p.metal = "gold", p.cloth = dice.pick(Words{"white", "yellow", "azure"});
        p.head = dice.pick(Words{"circlet", "hood", ""}),
        p.weapon = dice.pick(Words{"winged-scepter", "shepherds-crook"}), p.weaponMaterial = "gold";
    } else if (kind == "rogue") {
        p.wears = "leather", p.cloth = dice.pick(Words{"black", "darkleather", "violet", "crimson"});
        p.head = dice.pick(Words{"hood", "hood", "mask", "band"});
        if (p.head == "mask") p.beard.clear();
    } else if (kind == "vorrak") {
        p.face = "wolf", p.skin = dice.pick(Words{"greyfur", "fur", "darkfur", "whitefur"}),
        p.wears = dice.pick(Words{"leather", "plate"});
        p.eyes = dice.pick(Words{"glow ffc030", "glow ff6020", "glow 90e0ff"}), p.metal = "darksteel",
        p.cloth = "leather";
    } else if (kind == "undead") {
        p.face = dice.pick(Words{"death-skull", "crowned-skull", "daemon-skull"}), p.skin = "bone",
        p.wears = dice.pick(Words{"robe", "plate"}), p.metal = "darksteel", p.cloth = "black";
        p.head = p.face == "death-skull" ? "hood" : "",
        p.eyes = dice.pick(Words{"glow 60ffd0", "glow a060ff", "glow ff5030"});
    } else if (kind == "orc") {
        p.skin = dice.pick(Words{"greenskin", "greyskin"}), p.tusks = true, p.ears = true,
        p.wears = dice.pick(Words{"fur", "plate", "leather"}), p.metal = "darksteel", p.cloth = "leather";
        p.hairColour = "black", p.head = dice.pick(Words{"", "band", "horns"}), p.eyes = "glow ffb030",
        p.paint = dice.pick(Words{"", "stripes", "scar"}), p.weapon = dice.pick(Words{"battle-axe", "spiked-mace"});
    } else if (kind == "demon") {
        p.skin = dice.pick(Words{"redskin", "violetskin", "greyskin"}), p.head = "horned", p.ears = true,
        p.wears = dice.pick(Words{"plate", "leather"}), p.metal = "darksteel", p.cloth = "black";
        p.hairColour = "black", p.eyes = dice.pick(Words{"glow ffd040", "glow ff4020", "glow d060ff"});
    } else if (kind == "elemental") {
        const bool fire = dice.below(2);
        p.skin = fire ? "lava" : "ice", p.hairColour = fire ? "fire" : "spirit", p.hair = "wild", p.beard.clear(),
        p.wears = "plate", p.metal = "darkstone", p.cloth = "black", p.eyes = fire ? "glow fff0a0" : "glow e0ffff";
    } else {
        throw std::runtime_error("unknown kind of person " + kind);
    }
    return p;
}

Person Person::read(const nlohmann::json& e, Dice& dice) {
    const bool either = dice.below(2);
    if (e.is_string()) return typical(e, either, dice);
    Person p;
    if (e.contains("like")) p = typical(e["like"], e.value("woman", either), dice);
    p.woman = e.value("woman", p.woman);
    p.skin = e.value("skin", p.skin), p.hair = e.value("hair", p.hair),
    p.hairColour = e.value("hairColour", p.hairColour);
    p.beard = e.value("beard", p.beard), p.wears = e.value("wears", p.wears), p.cloth = e.value("cloth", p.cloth),
    p.metal = e.value("metal", p.metal);
    p.head = e.value("head", p.head), p.headMaterial = e.value("headMaterial", p.headMaterial),
    p.face = e.value("face", p.face), p.eyes = e.value("eyes", p.eyes);
    p.weapon = e.value("weapon", p.weapon), p.weaponMaterial = e.value("weaponMaterial", p.weaponMaterial),
    p.paint = e.value("paint", p.paint);
    p.ears = e.value("ears", p.ears), p.tusks = e.value("tusks", p.tusks), p.wings = e.value("wings", p.wings),
    p.turn = e.value("turn", p.turn), p.age = e.value("age", p.age);
    return p;
}

void addPerson(Relief& relief, const Person& person, const IconBook& icons, Point head, float size, int width,
               int height, Dice& dice) {
    Artist(relief, person, icons, head, size, width, height, dice).draw();
}
