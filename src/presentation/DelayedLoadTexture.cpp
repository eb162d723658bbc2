#include "presentation/DelayedLoadTexture.h"

#include <algorithm>

#include "core/CachedResources.h"
#include "core/base/BuildConfig.h"
#include "core/base/CoroutineManager.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/net/HttpCache.h"
#include "engine/net/HttpRequest.h"
#include "engine/render/ImageReading.h"
#include "engine/render/Renderer.h"
#include "engine/render/Textures.h"
#include "presentation/View.h"

using namespace engine;

namespace {

constexpr std::string_view BASE_MAP = "_BaseMap", MASK = "_Mask";

bool IsMask(std::string_view name) { return name.ends_with("fm"); }

// Names also come from servers and saved decks. One that could lead out of its folder has no picture.
bool IsSafe(std::string_view name) {
    return !name.empty() && name.front() != '/' && std::ranges::all_of(name, [](unsigned char c) {
        return std::isalnum(c) || c == '_' || c == '-' || c == '/';
    });
}

std::string AddressOf(const std::string& name, const std::string& folder) {
    if (name.starts_with("cards/vadeck"))
        return BuildConfig::cardsBaseUrl + "512/" + Replace(name, "cards/", "") + ".png";
    return BuildConfig::cardsBaseUrl + folder + "/" + name + ".jpg";
}

TexturePtr BuiltIn(const std::string& name) {
    if (!IsSafe(name)) return nullptr;
    return CachedResources::Load<Texture>((IsMask(name) ? "cards/512/fm/" : "cards/512/") + name);
}

// Brightness becomes the strength of the shine: white, premultiplied by it.
void MakeShine(Bitmap& bitmap) {
    for (size_t i = 0; i + 3 < bitmap.pixels.size(); i += 4) {
        uint8_t* pixel = &bitmap.pixels[i];
        const int luma = (299 * pixel[0] + 587 * pixel[1] + 114 * pixel[2] + 500) / 1000;
        std::fill_n(pixel, 4, uint8_t(luma));
    }
}

struct Loading {
    std::set<std::string>& keys;
    const std::string& key;
    Loading(std::set<std::string>& keys, const std::string& key) : keys(keys), key(key) { keys.insert(key); }
    ~Loading() { keys.erase(key); }
    Loading(const Loading&) = delete;
    Loading& operator=(const Loading&) = delete;
};

}  // namespace

std::string DelayedLoadTexture::CacheKey(std::string_view textureName, std::string_view folder) {
    return folder == "512" ? std::string(textureName) : std::string(folder) + "/" + std::string(textureName);
}

TexturePtr DelayedLoadTexture::Cached(const std::string& key) {
    const auto found = cachedTextures.find(key);
    return found == cachedTextures.end() ? nullptr : found->second;
}

bool DelayedLoadTexture::IsMissing(const std::string& key) {
    const auto found = missingTextures.find(key);
    return found != missingTextures.end() && found->second == Files::Refreshes();
}

Routine DelayedLoadTexture::CacheTextureFromWeb(std::string textureName, std::string folder) {
    const std::string key = CacheKey(textureName, folder);
    while (loadingTextures.contains(key)) co_yield 0.1f;
    if (cachedTextures.contains(key) || IsMissing(key)) co_return;
    if (BuildConfig::cardsBaseUrl.empty() || !IsSafe(textureName)) {
        missingTextures[key] = Files::Refreshes();
        co_return;
    }
    const Loading loading(loadingTextures, key);
    const std::string address = AddressOf(textureName, folder);
    Log::Info("Loading texture from web: {}", address);

    for (int attempt = 1; attempt <= MaxDownloadAttempts; ++attempt) {
        if (attempt > 1) co_yield float(attempt - 1);
        auto request = std::make_shared<HttpRequest>(address);
        request->timeout = DownloadTimeoutSeconds;
        request->Send();
        co_yield request;
        if (request->Succeeded()) {
            const auto picture = ImageReading::OfDownload(request->Body(), address);
            co_yield picture;
            if (auto bitmap = picture->Take()) {
                if (IsMask(textureName)) {
                    Log::Info("Setting transparency from grayscale for {}", textureName);
                    MakeShine(*bitmap);
                }
                cachedTextures[key] = Texture::Create(*bitmap, textureName, folder != "512");
                co_return;
            }
            Log::Warning("{} failed to decode image (attempt {}/{})", address, attempt, MaxDownloadAttempts);
            HttpCache::Remove(address);
            continue;
        }
        const bool isAnswer = request->State() == HttpRequest::StateEnum::finished;
        if (isAnswer && request->Status() == 404 && IsMask(textureName)) {  // few pictures have one of their own
            missingTextures[key] = Files::Refreshes();
            co_return;
        }
        const std::string error =
            isAnswer ? fmt::format("{} {}", request->Status(), request->Message()) : request->Error();
        const bool isMissing = isAnswer && request->Status() < 500;
        if (!isMissing && attempt < MaxDownloadAttempts) {
            Log::Warning("{} error: {} (attempt {}/{}, retrying)", address, error, attempt, MaxDownloadAttempts);
            continue;
        }
        Log::Error("{} error: {} (attempt {}/{})", address, error, attempt, MaxDownloadAttempts);
        if (isMissing) {
            missingTextures[key] = Files::Refreshes();
            break;
        }
    }
    Log::Error("{} could not be loaded after {} attempts.", address, MaxDownloadAttempts);
}

bool DelayedLoadTexture::IsHere(const std::string& textureName, std::string_view folder) {
    const char* shipped = folder == "512" ? "cards/512/" : "cards/image_src/";
    return cachedTextures.contains(CacheKey(textureName, folder)) ||
           (IsSafe(textureName) && Textures::Exists(shipped + textureName));
}

TexturePtr DelayedLoadTexture::Find(const std::string& textureName) {
    const TexturePtr cached = Cached(textureName);
    return cached ? cached : BuiltIn(textureName);
}

std::string DelayedLoadTexture::FirstHere(const std::vector<std::string>& textureNames, std::string_view folder) {
    const auto found =
        std::ranges::find_if(textureNames, [&](const std::string& name) { return IsHere(name, folder); });
    return found == textureNames.end() ? "" : *found;
}

Routine DelayedLoadTexture::Arrival(std::vector<std::string> textureNames, std::string folder) {
    for (const std::string& name : textureNames) {
        if (!FirstHere(textureNames, folder).empty()) co_return;
        co_yield CacheTextureFromWeb(name, folder);
    }
    while (FirstHere(textureNames, folder).empty() && Files::IsBeingPainted()) co_yield WaitRealSeconds(1);
}

void DelayedLoadTexture::RegisterTexture(SceneObject* object, const std::string& textureName, SceneObject* maskObject,
                                         const std::string& maskTextureName) {
    registrations.push_back({object, textureName, maskObject, maskTextureName});
}

void DelayedLoadTexture::ResetTextures() {
    registrations.clear();
    wantedNames.clear();
    loaded = false;
}

void DelayedLoadTexture::SetTextureFromBundle(SceneObject* object, const std::string& textureName,
                                              SceneObject* maskObject, const std::string& maskTextureName) {
    Load({object, textureName, maskObject, maskTextureName});
}

void DelayedLoadTexture::OnInterface() {
    if (registrations.empty()) return;
    const auto* renderer = Get<Renderer>();
    const auto* plane = dynamic_cast<const PlaneRenderer*>(renderer);
    bool isSeen = false;
    if (!renderer || renderer->visible)
        for (const Camera* camera : Camera::All())
            isSeen = isSeen || (camera->IsActiveAndEnabled() && camera->layers >> Owner().Layer() & 1 &&
                                IsInView(*camera, LyingQuad(GetTransform(), plane ? plane->size : glm::vec2(10))));
    if (isSeen == loaded) return;
    loaded = isSeen;
    if (!isSeen) return Unload();
    for (const Registration& wanted : std::vector(registrations)) Load(wanted);
}

void DelayedLoadTexture::Load(const Registration& wanted) {
    if (wanted.object) wantedNames[{wanted.object->Id(), BASE_MAP}] = wanted.textureName;
    if (wanted.maskObject) wantedNames[{wanted.maskObject->Id(), MASK}] = wanted.maskTextureName;
    CoroutineManager::Start(_SetTextureFromBundle(wanted), Ref(this));
}

void DelayedLoadTexture::Unload() {
    wantedNames.clear();
    const auto clear = [](const Object& object, std::string_view property) {
        if (auto* renderer = object ? object->Get<Renderer>() : nullptr)
            *renderer->OwnMaterial().FindTexture(property) = nullptr;
    };
    for (const Registration& one : registrations) {
        clear(one.object, BASE_MAP);
        clear(one.maskObject, MASK);
    }
}

bool DelayedLoadTexture::IsWanted(const Object& object, std::string_view property, const std::string& name) const {
    if (!object) return false;
    const auto found = wantedNames.find({object->Id(), property});
    return found != wantedNames.end() && found->second == name;
}

void DelayedLoadTexture::Show(const Object& object, std::string_view property, TexturePtr texture) const {
    if (auto* renderer = object->Get<Renderer>()) *renderer->OwnMaterial().FindTexture(property) = std::move(texture);
}

Routine DelayedLoadTexture::_SetTextureFromBundle(Registration wanted) {
    const std::string& name = wanted.textureName;
    TexturePtr texture = Find(name);
    if (!texture) {
        const std::string asked = name.ends_with('b') ? name.substr(0, name.size() - 1) : name;
        co_yield Arrival(std::vector(1, asked), "512");
        texture = Find(asked);
        // Seen again, it tries again, unless the host has no such picture.
        if (!texture && !IsMissing(asked) && IsWanted(wanted.object, BASE_MAP, name)) loaded = false;
    }
    if (texture && IsWanted(wanted.object, BASE_MAP, name)) Show(wanted.object, BASE_MAP, std::move(texture));
    if (wanted.maskObject) co_yield _SetMask(wanted.maskObject, wanted.maskTextureName);
}

Routine DelayedLoadTexture::_SetMask(Object object, std::string name) {
    TexturePtr mask = IsSafe(name) ? CachedResources::Load<Texture>("cards/512/fm/" + name) : nullptr;
    if (!mask) {
        const bool wasCached = cachedTextures.contains(name);
        if (!wasCached) co_yield CacheTextureFromWeb(name, "512");
        mask = Cached(name);
        if (mask) Log::Info("Set mask texture {}{}", name, wasCached ? " (cached)" : "");
    }
    if (!mask) {
        Log::Warning("Couldn't load mask {}", name);
        mask = CachedResources::Load<Texture>("cards/va000fm");
    }
    if (IsWanted(object, MASK, name)) Show(object, MASK, std::move(mask));
}
