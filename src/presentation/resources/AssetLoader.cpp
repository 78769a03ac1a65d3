/*
 * Answers requests for assets in a later frame. Sounds gather in a queue that a single routine
 * empties batch by batch, decoding on another thread and looking once per frame whether it is
 * done. Everything else is only checked for existence; MakeInstance builds the scene object
 * afterwards, and FileOf gives both the same path.
 */
#include "presentation/resources/AssetLoader.h"

#include "engine/base/AssetFolder.h"
#include "engine/base/Log.h"
#include "engine/scene/NodeFile.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Pictures.h"

AssetLoader::~AssetLoader() = default;

namespace {
struct Decoded {
    SoundClipPtr clip;
    std::string error;
};

// On a thread of its own: with copies of all that it needs.
std::vector<Decoded> Decode(const AssetFolder& assets, const std::vector<std::string>& files) {
    std::vector<Decoded> sounds;
    for (const std::string& file : files) {
        // Every file gets an entry, even if it can't be read, because DecodeSounds matches results
        // to jobs by index.
        Decoded& sound = sounds.emplace_back(nullptr, "is missing");
        if (const std::optional<std::string> bytes = assets.Read(file))
            sound.clip = ReadSoundClip(std::as_bytes(std::span(*bytes)), sound.error);
    }
    return sounds;
}
}    // namespace

void AssetLoader::GetObject(const ResourceName& name, Done onDone) {
    if (name.typeName == "au") {
        m_sounds.push_back({name, std::move(onDone)});
        // A routine that is already running takes new jobs along in its next round, so there is
        // never a second one.
        if (!m_isDecoding) DecodeSounds();
        return;
    }
    m_scene->Run([this, name, onDone = std::move(onDone)]() -> Routine {
        co_await NextFrame();
        onDone(Find(name));
    });
}

void AssetLoader::DecodeSounds() {
    m_isDecoding = true;
    m_scene->Run([this]() -> Routine {
        co_await NextFrame();    // others of this frame go along
        while (!m_sounds.empty()) {
            // Emptying the queue first lets requests that come in during decoding, or from the
            // callbacks below, form the next batch.
            const std::vector<SoundJob> jobs = std::exchange(m_sounds, {});
            std::vector<std::string> files;
            for (const SoundJob& job : jobs) files.push_back(job.name.Path() + ".ogg");
            std::future<std::vector<Decoded>> batch =
                std::async(std::launch::async, Decode, *m_assets, files);
            while (batch.wait_for(std::chrono::seconds(0)) != std::future_status::ready) co_await NextFrame();
            const std::vector<Decoded> sounds = batch.get();
            for (size_t i = 0; i < jobs.size(); ++i) {
                if (!sounds[i].clip) LogError(this, "{} {}", files[i], sounds[i].error);
                jobs[i].onDone(sounds[i].clip ? std::optional(Asset{.sound = sounds[i].clip}) : std::nullopt);
            }
        }
        // Nothing is awaited between finding the queue empty and this line, so no job can slip in
        // and be left lying.
        m_isDecoding = false;
    });
}

std::optional<Asset> AssetLoader::Find(const ResourceName& name) const {
    if (name.typeName == "tex")
        return m_pictures->Exists(name.fullName) ? std::optional(Asset{.picture = name.fullName})
                                                 : std::nullopt;
    // An empty Asset only says that the file is there.
    return m_assets->Has(FileOf(name)) ? std::optional(Asset()) : std::nullopt;
}

// Panels of offers stand among the prefabs, and are views nevertheless.
std::string AssetLoader::FileOf(const ResourceName& name) const {
    const std::string path = name.Path();
    // The type "ui" means a .view file in any case; other types prefer .scene and fall back to
    // .view if there is none.
    return name.typeName == "ui" || !m_assets->Has(path + ".scene") ? path + ".view" : path + ".scene";
}

Object* AssetLoader::MakeInstance(const std::string& fullName) {
    const ResourceName name = ResourceName::Parse(fullName);
    Object* object = m_nodeFiles->Build(*m_scene, FileOf(name));
    if (!object) return nullptr;
    object->SetName(name.assetName);
    object->Prepare();
    return object;
}
