#pragma once
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "core/base/Routine.h"
#include "presentation/FacePicture.h"

// Shows a card's composed face in place of its painted front. Sits on the root of every card object; the template
// CardFront has the parts that it needs.
class CardComposite : public engine::Component {
public:
    engine::Ref<engine::Renderer> bakedFront;  // the painted front: for cards without texts
    engine::Ref<FaceRenderer> face;
    engine::Ref<engine::PlaneRenderer> shine;  // below the face's object; none: foils don't shine
    // False: the card object shows them itself.
    bool drawStatNumbers = true, drawStatPlates = true;

    // False, with the painted front shown, for a card that has no texts.
    bool Show(Card card, bool isFoil, bool withShine);
    void Hide();
    bool IsShowing() const { return isShowing; }
    bool IsReadable() const { return !isShowing || !face->IsComing(); }  // not while the face is being composed
    static bool CanCompose(Card card) { return CardFace::CanCompose(card); }

    // In play the art fills the face.
    void ShowInPlay(bool isOn);
    // Multiplies the whole face.
    void SetTint(const engine::Color& tint);
    static void SetTint(engine::SceneObject& card, const engine::Color& tint);
    void SetFrontVisible(bool isVisible);  // told by the CardFrontLink

    static constexpr float WIDTH = 34.4f, HEIGHT = 47.67f;  // of a card at scale 1

    void OnCreated() override;
    static void Describe(engine::Type<CardComposite>& type);

private:
    void LoadArt();
    Routine LoadBetterArt(std::vector<std::string> names, std::shared_ptr<FacePicture> wanted);
    void ShowArt(const std::string& name);
    void UpdateShine();
    Routine LoadShineMask(std::string artName);
    void Refresh();

    bool isShowing = false, frontVisible = true, shines = false, isInPlay = false;
    CardFace content;
};

// On a card's front: the face shows and hides with it.
class CardFrontLink : public engine::Component {
public:
    void OnEnabled() override { Tell(true); }
    void OnDisabled() override { Tell(false); }
    static void Describe(engine::Type<CardFrontLink>&) {}

private:
    void Tell(bool isVisible);
};
