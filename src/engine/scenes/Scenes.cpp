/*
 * Loads scenes by name, at once or over several frames, copies templates and objects, and checks
 * files without switching anything on. Build turns a file into a filled but sleeping builder; Load
 * destroys the old roots only when that builder holds no mistakes. Step, called once a frame,
 * reloads after watched files change and works off the queue of LoadAsync from the front, each job
 * ending in an ordinary Load. The active name, the queue and the watch are shared by these
 * functions without a lock, so they belong on one thread.
 */
#include "engine/scenes/Scenes.h"

#include <algorithm>
#include <filesystem>

#include "engine/base/Clock.h"
#include "engine/base/Files.h"
#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "engine/render/Textures.h"
#include "engine/scene/World.h"
#include "engine/scenes/SceneBuilder.h"
#include "engine/ui/Interface.h"

namespace engine {
namespace {

// Empty until a first Load gets through; until then a changed file reloads nothing.
std::string activeName;
std::vector<std::shared_ptr<Scenes::Loading>> loading;
constexpr double PICTURE_SECONDS = 0.008;  // a frame's time for decoding pictures

std::string FileOf(std::string_view name) { return "scenes/" + std::string(name) + ".json"; }

std::vector<std::string> NamesIn(std::string_view folder) {
    std::vector<std::string> names;
    std::error_code error;
    // With the error code a missing folder gives an empty list instead of an exception. Subfolders
    // stay part of the name, and sorting is needed because the iterator promises no order.
    for (auto& entry : std::filesystem::recursive_directory_iterator(Files::DataFolder() / folder, error))
        if (entry.path().extension() == ".json")
            names.push_back(
                std::filesystem::relative(entry.path(), Files::DataFolder() / folder).replace_extension().string());
    std::ranges::sort(names);
    return names;
}

// Makes the objects of a scene, not yet active. Mistakes stand in the builder.
std::unique_ptr<SceneBuilder> Build(const std::string& name) {
    auto builder = std::make_unique<SceneBuilder>(FileOf(name));
    const Json file = Styles::ReadFile(FileOf(name));
    // An unknown key or a missing list throws and ends the build, unlike mistakes within the
    // nodes, which are gathered.
    for (auto& [key, value] : file.items())
        if (key != "objects") throw SceneError(FileOf(name) + ": " + key + ": there is no such field");
    auto objects = std::make_shared<Json>(Json::array());
    if (!file.contains("objects") || !file["objects"].is_array())
        throw SceneError(FileOf(name) + ": wants a list \"objects\"");
    // All nodes are expanded before the first Add: the builder keeps pointers to the elements, and
    // a later push_back could move them.
    for (const Json& node : file["objects"]) objects->push_back(Styles::Expand(node, FileOf(name)));
    for (const Json& node : *objects) builder->Add(objects, node, nullptr);
    builder->Fill();
    return builder;
}

void FindPictures(const Json& node, std::vector<std::string>& found) {
    for (auto& [key, value] : node.items()) {
        if (value.is_structured())
            FindPictures(value, found);
        else if (value.is_string() && (key.ends_with("prite") || key == "texture"))
            if (const std::string path = value; !path.starts_with("shape:")) found.push_back(path);
    }
}

SceneObject* Finish(SceneBuilder& builder, SceneObject* made) {
    // When this throws, the caller's builder is destroyed and takes the sleeping object with it.
    // The name is finished before Activate, so code that runs then already sees it.
    builder.ThrowMistakes();
    for (auto& complaint : builder.Complaints()) Log::Warning("{}", complaint);
    made->name += "(Clone)";
    builder.Activate();
    return made;
}

struct Watch {
    bool on = false;
    double next = 0;
    std::filesystem::file_time_type newest;
} watch;

std::filesystem::file_time_type NewestFile() {
    // The lowest time is the start, so any file that can be read beats it; those that cannot are
    // passed over.
    auto newest = std::filesystem::file_time_type::min();
    const auto look = [&](const std::filesystem::path& path) {
        std::error_code error;
        if (const auto time = std::filesystem::last_write_time(path, error); !error) newest = std::max(newest, time);
    };
    look(Files::DataFolder() / "styles.json");
    for (auto folder : {"scenes", "templates"}) {
        std::error_code error;
        for (auto& entry : std::filesystem::recursive_directory_iterator(Files::DataFolder() / folder, error))
            look(entry);
    }
    return newest;
}

}  // namespace

const std::string& Scenes::ActiveName() { return activeName; }
bool Scenes::Exists(std::string_view name) { return Files::Find(FileOf(name)).has_value(); }
std::vector<std::string> Scenes::Names() { return NamesIn("scenes"); }
std::vector<std::string> Scenes::TemplateNames() { return NamesIn("templates"); }

Signal<const std::string&>& Scenes::Changed() {
    // Made at the first call, so it is there for whoever connects early, whatever the order of
    // static initialisation.
    static Signal<const std::string&> changed;
    return changed;
}

bool Scenes::Load(const std::string& name) {
    // Gathered before Build, or the new roots would be among those to destroy. They are Refs
    // because one may be gone before its turn comes.
    std::vector<Ref<SceneObject>> before;
    World::Get().Visit([&](SceneObject& root) {
        if (!root.IsKept()) before.emplace_back(&root);
        return false;
    });
    try {
        const auto builder = Build(name);
        // Leaves before the old scene is touched; the new roots go with the builder.
        builder->ThrowMistakes();
        for (auto& complaint : builder->Complaints()) Log::Warning("{}", complaint);
        for (auto& root : before)
            if (root && !root->IsKept()) World::Get().DestroyNow(root.Get());
        // Set before Activate, so that code woken there reads the new name. Step passes activeName
        // itself, which makes this a harmless self-assignment.
        activeName = name;
        builder->Activate();
        Interface::Update();  // so that OnStart finds everything in its place
    } catch (const std::exception& error) {
        Log::Error("The scene {} is not loaded:\n{}", name, error.what());
        return false;
    }
    // Stands outside the try, so that an exception from a listener is not taken for a failed load.
    Changed()(activeName);
    return true;
}

bool Scenes::LoadBeside(const std::string& name) {
    try {
        const auto builder = Build(name);
        builder->ThrowMistakes();
        for (auto& complaint : builder->Complaints()) Log::Warning("{}", complaint);
        // Neither the active name nor Changed is touched, and no old root is destroyed.
        builder->Activate();
        Interface::Update();
    } catch (const std::exception& error) {
        Log::Error("The scene {} is not loaded:\n{}", name, error.what());
        return false;
    }
    return true;
}

std::shared_ptr<Scenes::Loading> Scenes::LoadAsync(std::string name) {
    auto job = std::make_shared<Loading>();
    job->name = std::move(name);
    try {
        // Only the picture paths are gathered here; Load reads the file again when the job's turn
        // comes.
        for (const Json& node : Styles::ReadFile(FileOf(job->name)).value("objects", Json::array()))
            FindPictures(Styles::Expand(node, FileOf(job->name)), job->pictures);
    } catch (const std::exception&) {
        // With no pictures the job goes straight to Load, which logs the error and makes it
        // `failed`.
        job->pictures.clear();  // Load will tell
    }
    loading.push_back(job);
    return job;
}

void Scenes::Step() {
    if (watch.on && Clock::RealTime() > watch.next) {
        watch.next = Clock::RealTime() + 0.4;
        // Unequal, not later: when the newest file is deleted, the time goes back, and that counts
        // as a change too.
        if (const auto newest = NewestFile(); newest != watch.newest) {
            watch.newest = newest;
            // Files and styles are renewed first, because Load reads through both.
            Files::Refresh();
            Styles::Reload();
            if (!activeName.empty()) Load(activeName);
        }
    }
    if (loading.empty()) return;
    const auto job = loading.front();
    const auto start = std::chrono::steady_clock::now();
    // The time is looked at between pictures, so one slow picture can run past the limit but is
    // never cut short.
    while (job->loaded < job->pictures.size() &&
           std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count() < PICTURE_SECONDS) {
        const std::string& path = job->pictures[job->loaded++];
        if (Textures::Exists(path)) Textures::Load(path);
    }
    // Stays below 1 until the scene stands: with 2 of 6 pictures it is 3 / 8, with all 6 it is 7 /
    // 8.
    job->progress = float(job->loaded + 1) / float(job->pictures.size() + 2);
    if (job->loaded < job->pictures.size()) return;
    // Taken off the queue before Load, so the job is not run again if something throws, and code
    // woken by Load can queue further scenes. `job` holds its own share and outlives the erase.
    loading.erase(loading.begin());
    job->failed = !Load(job->name);
    job->progress = 1;
    // Set last, so whoever sees the job done finds `failed` settled.
    job->done = true;
}

void Scenes::WatchFiles(bool on) {
    watch.on = on;
    // Taken now, so that switching the watch on does not itself cause a reload.
    watch.newest = NewestFile();
}

std::vector<std::string> Scenes::Check(const std::string& name) {
    try {
        // The builder is never activated, so its objects vanish at the end of the block. If Build
        // throws, that one error is the whole list.
        const auto builder = Build(name);
        std::vector<std::string> all = builder->Mistakes();
        all.insert(all.end(), builder->Complaints().begin(), builder->Complaints().end());
        return all;
    } catch (const std::exception& error) {
        return {error.what()};
    }
}

std::vector<std::string> Scenes::CheckTemplate(const std::string& name) {
    try {
        SceneBuilder builder(name);
        auto document = std::make_shared<Json>(Styles::Expand({{"use", name}}, name));
        builder.Add(document, *document, nullptr);
        builder.Fill();
        std::vector<std::string> all = builder.Mistakes();
        all.insert(all.end(), builder.Complaints().begin(), builder.Complaints().end());
        return all;
    } catch (const std::exception& error) {
        return {error.what()};
    }
}

std::vector<std::string> Scenes::CheckStyles() {
    std::vector<std::string> all;
    for (auto& [name, look] : Styles::Table("looks").items())
        for (const std::string& mistake : CheckTemplate(name)) all.push_back("styles.json: " + mistake);
    return all;
}

SceneObject* Instantiate(std::string_view name, SceneObject* parent) {
    SceneBuilder builder{std::string(name)};
    auto document = std::make_shared<Json>(Styles::Expand({{"use", name}}, name));
    // Must come before Add, as Make reads the name from the node: a nameless "button" becomes
    // "button(Clone)".
    if (!document->contains("name")) (*document)["name"] = name;
    SceneObject* made = builder.Add(document, *document, parent);
    builder.Fill();
    return Finish(builder, made);
}

SceneObject* Instantiate(const SceneObject& original, SceneObject* parent) {
    if (!original.source) throw std::logic_error(original.name + " was made by code: there is nothing to copy it from");
    // A share of its own keeps the document and node alive, whatever becomes of the original's.
    const auto source = original.source;
    SceneBuilder builder(source->place);
    SceneObject* made = builder.Add(source->document, *source->node, parent, source->ids);
    builder.Fill();
    // The present name counts, not the one in the file, so a copy of "Coin(Clone)" is
    // "Coin(Clone)(Clone)".
    made->name = original.name;
    Finish(builder, made);
    // Finish follows the file's "active"; this switches the copy on even where that is false.
    made->SetActive(true);
    return made;
}

}  // namespace engine
