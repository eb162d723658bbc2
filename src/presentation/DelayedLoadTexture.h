#pragma once
#include <map>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "core/base/Routine.h"
#include "engine/render/Texture.h"
#include "engine/scene/SceneObject.h"

// Fills the materials of a card with pictures named in advance, but only while a camera sees the card. Sits on the
// card's front. Its static half keeps every picture that came from the content host, for all who show card pictures.
class DelayedLoadTexture : public engine::Component {
public:
    // The object's material gets the picture; the mask's object, if there is one, the mask of its foil.
    void RegisterTexture(engine::SceneObject* object, const std::string& textureName,
                         engine::SceneObject* maskObject = nullptr, const std::string& maskTextureName = {});
    void ResetTextures();  // what materials show stays; what is still on its way is not shown any more
    // At once, whether the card is seen or not. The last request for an object wins.
    void SetTextureFromBundle(engine::SceneObject* object, const std::string& textureName,
                              engine::SceneObject* maskObject = nullptr, const std::string& maskTextureName = {});

    void OnInterface() override;  // the last step before cameras draw
    static void Describe(engine::Type<DelayedLoadTexture>&) {}

    static constexpr int MaxDownloadAttempts = 4;
    static constexpr float DownloadTimeoutSeconds = 15;

    // By CacheKey. Never trimmed. Also holds masks that were made from pictures.
    static inline std::map<std::string, engine::TexturePtr> cachedTextures;
    static engine::TexturePtr Cached(const std::string& key);
    static std::string CacheKey(std::string_view textureName, std::string_view folder);
    // When it ends the picture is cached, or there is none. Nothing is asked of the network without a content host.
    static Routine CacheTextureFromWeb(std::string textureName, std::string folder);
    static bool IsMissing(const std::string& key);
    // In the game's files, or from the content host.
    static bool IsHere(const std::string& textureName, std::string_view folder);
    static std::string FirstHere(const std::vector<std::string>& textureNames, std::string_view folder);  // or ""
    static engine::TexturePtr Find(const std::string& textureName);  // of the folder "512"
    // Ends when one of the pictures is here, at once if one is, or when none will come. The best stands first.
    static Routine Arrival(std::vector<std::string> textureNames, std::string folder);

private:
    using Object = engine::Ref<engine::SceneObject>;
    struct Registration {
        Object object;
        std::string textureName;
        Object maskObject;
        std::string maskTextureName;
    };
    void Load(const Registration& wanted);
    void Unload();
    Routine _SetTextureFromBundle(Registration wanted);
    Routine _SetMask(Object object, std::string name);
    bool IsWanted(const Object& object, std::string_view property, const std::string& name) const;
    void Show(const Object& object, std::string_view property, engine::TexturePtr texture) const;

    std::vector<Registration> registrations;
    std::map<std::pair<int, std::string_view>, std::string> wantedNames;  // by object and property
    bool loaded = false;

    static inline std::set<std::string> loadingTextures;
    static inline std::map<std::string, int> missingTextures;  // since which listing of the shipped files
};
