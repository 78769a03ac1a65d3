/*
 * Turns game events into sounds by a fixed table. Initialize loads each clip that the table can
 * name, plus the music, as one collection; once that has come, HandleLoaded sets the volumes and
 * starts the music, and until then PostEvent does nothing. PostEvent goes through the rows of an
 * event: TakesTurn may hold a row back, Choose picks a clip and Play hands it to the AudioPlayer.
 * Initialize begins with a Shutdown, so a repeated call starts afresh.
 */
#include "presentation/sound/AudioSystem.h"

#include "core/LocalPrefs.h"
#include "engine/base/Contains.h"
#include "engine/base/Log.h"
#include "presentation/resources/ResourceCollection.h"

#include <fmt/format.h>

#include <algorithm>
#include <iterator>
#include <optional>

namespace {
constexpr std::string_view kMusicVolume = "Music_Volume", kSfxVolume = "FXSound_Volume";

// Clips of which any will do, by their numbers.
struct ClipList {
    std::string_view name;
    // An fmt pattern for the number: {:02} makes "01" of 1, {} makes "1".
    std::string_view pattern;
    // Both ends count: 1 to 5 are five clips.
    int first, last;
};
// Rows with the same name add to one list, so gibberish has six clips from its first row and five
// from its second.
constexpr ClipList kLists[] = {
    {"coins", "au.ui.coin_bag_ring_gemstone_item_{:02}", 1, 5},
    {"voice", "au.ui.Orc_attack_{}", 1, 8},
    {"gibberish", "au.ui.OrcConfused{}", 16, 21},
    {"gibberish", "au.ui.OrcGibberish{}", 19, 23},
    {"metal", "au.uimetal.metal_small_movement_{:02}", 1, 18},
    {"upgrade", "au.ui.upgrade_{}", 1, 5},
};

constexpr std::string_view kForest = "au.music.forest", kClick = "au.ui.click",
                           kMenuClose = "au.ui.magic_Menu_Close_3", kEquipment = "au.ui.equipment_Select_1",
                           kMarch = "au.MS_Theme_Chamber_100_Gm_Forgotten_CT";

// What an event sounds like: a clip or one of a list, at a volume or somewhere between two. Several rows of
// one event sound together. The first letter of the construction clips is a Cyrillic one, as in their files.
struct Sound {
    AudioEvent event;
    // Looked up as a list first; if ClipsOf has none of that name, it is taken as a clip.
    std::string_view clip;
    float volume;
    float upTo = 0;
};
using enum AudioEvent;
// Each row takes its turn by itself: shortly after another orc was heard, MINE_UNLOCKED plays the
// quarry clip without the voice.
constexpr Sound kSounds[] = {
    {MAP_OBJECT_SELECTED, kClick, 0.5f, 0.62f},
    {BUILDING_CONSTRUCTION_STARTED, "au.sound.\u0421onstruction_1", 0.4f},
    {MINE_UNLOCKED, "au.sound.buildingQuarry_4", 0.5f},
    {MINE_UNLOCKED, "voice", 0.3f},
    {UI_CURRENCY_BUTTON, kClick, 0.85f, 1.1f},
    {UI_BACK_BUTTON, kClick, 0.85f, 1.1f},
    {UI_SKILL_UNLOCKED, "au.ui.War_UI_Drum_Movement_Bombed_Out_Hits_4", 0.7f},
    {UI_UPGRADE_CLICK, "upgrade", 0.85f, 1.1f},
    {UI_REFUSED, "au.ui.refused", 1},
    {UI_MANAGER_PLATE_CLICK, kClick, 0.5f, 0.62f},
    {UI_MANAGER_PLATE_CLICK, "voice", 0.4f},
    {UI_ITEM_CLICK, "metal", 1},
    {UI_SELLITEMS_CLICK, kClick, 0.85f, 1.1f},
    {UI_ITEM_SOLD, "coins", 2.5f},
    {UI_TUTORIAL_PLATE_CLICK, kClick, 0.85f, 1.1f},
    {UI_MESSAGEVIEW_DIALOGUE_SHOWN, kClick, 0.85f, 1.1f},
    {UI_MESSAGEVIEW_DIALOGUE_CONFIRM_BUTTON, kClick, 0.85f, 1.1f},
    {UI_MESSAGEVIEW_CANCEL, kClick, 0.85f, 1.1f},
    {UI_BUTTON_CLICK, kClick, 0.85f, 1.1f},
    {UI_POPUP_OPEN, "au.ui.paper_Menu_Open_1", 1},
    {UI_POPUP_CLOSE, "au.ui.paper_Menu_Close_1", 1},
    {UI_MAINMENU_CLICK, kEquipment, 0.8f},
    {UI_MAINMENU_OPEN, kEquipment, 0.8f},
    {UI_MAINMENU_CLOSE, kEquipment, 0.8f},
    {UI_MINE_OPENED, kMenuClose, 0.5f},
    {UI_MINE_OPENED, "voice", 0.4f},
    {UI_NEXT_MINE_OPENED, "voice", 0.4f},
    {UI_STORAGE_OPENED, kMenuClose, 0.5f},
    {UI_SKILLTREE_OPENED, kMenuClose, 0.5f},
    {UI_FOUNDRY_OPENED, kMenuClose, 0.26f},
    {UI_FOUNDRY_OPENED, "au.sound.buildingMine_3", 0.36f},
    {UI_WORKSHOP_OPENED, kMenuClose, 0.19f},
    {UI_WORKSHOP_OPENED, "au.sound.buildingSawmill_3", 0.26f},
    {UI_ORDERS_OPENED, kMenuClose, 0.5f},
    {UI_MAIN_MENU_CLOSED, "au.ui.magic_Menu_Open_2", 0.6f},
    {CHAPTER_END, "au.0026_slam8", 1},
    {TRAVELING_TO_NEXT_CHAPTER, kMarch, 2.5f},
    {REWARD_RECEIVED, "au.ui.points_ticker_bonus_score_reward_single_01", 0.6f},
    {REWARD_RECEIVED, "au.ui.052_Star_Click", 0.45f},
    {LOOTBOX_SUMMARY_DISPLAYED, "au.ui.War_UI_Drum_Movement_Bombed_Out_Hits_3", 1},
    {SLOTS_NEXT_REWARD_SELECTED, "au.ui.click_1", 0.5f},
    {SLOTS_REWARD_ACQUIRED, "au.ui.points_ticker_bonus_score_reward_single_01", 0.3f, 0.7f},
    {SLOTS_REWARD_ACQUIRED, "au.ui.052_Star_Click", 0.4f, 0.8f},
    {SLOTS_REWARD_ACQUIRED, "au.ui.043_Slam_Star", 0.3f, 0.7f},
    {SLOTS_BETTER_REWARD_ACQUIRED, "au.ui.points_ticker_bonus_score_reward_single_01", 0.3f, 0.7f},
    {SLOTS_BETTER_REWARD_ACQUIRED, "au.ui.052_Star_Click", 0.4f, 0.8f},
    {SLOTS_BETTER_REWARD_ACQUIRED, "au.ui.043_Slam_Star", 0.3f, 0.7f},
    {SLOTS_BETTER_REWARD_ACQUIRED, "gibberish", 0.45f, 0.95f},
    {UI_PERMANENTSKILLTREE_OPENED, kMenuClose, 0.5f},
    {PORTER_TAPPED, "voice", 0.4f},
};

constexpr double kOneTap = 0.05;    // seconds within which sounds answer the same tap

// Events that have no sound on purpose. Without an entry here, PostEvent would log them as
// unknown.
constexpr AudioEvent kSilent[] = {MAP_OBJECT_DESELECT, STORAGE_CONSTRUCTED,  MINE_SET_UNLOCKED,
                                  FOUNDRY_CONSTRUCTED, WORKSHOP_CONSTRUCTED, CONSTRUCTION_COMPLETED,
                                  UI_MANAGERS_OPENED,  UI_ROOMS_OPENED,      UI_SHOP_OPENED,
                                  NEW_CAMP_ESTABLISHED};

const std::vector<std::string>& ClipsOf(std::string_view list) {
    // Built at the first call and unchanged afterwards, so references and views into it, such as
    // those Choose returns, stay valid.
    static const auto clips = [] {
        std::map<std::string, std::vector<std::string>, std::less<>> lists;
        for (const ClipList& own : kLists)
            for (int i = own.first; i <= own.last; ++i)
                lists[std::string(own.name)].push_back(fmt::format(fmt::runtime(own.pattern), i));
        return lists;
    }();
    static const std::vector<std::string> none;
    const auto found = clips.find(list);
    return found == clips.end() ? none : found->second;
}

std::vector<std::string> AllClips() {
    // The music has no row in kSounds and must be named separately.
    std::vector<std::string> names{std::string(kForest)};
    for (const Sound& sound : kSounds) {
        const std::vector<std::string>& list = ClipsOf(sound.clip);
        names.insert(names.end(), list.begin(), list.end());
        if (list.empty()) names.emplace_back(sound.clip);
    }
    // Many rows share a clip such as kClick, and the collection would request each repetition
    // anew. unique only finds neighbours, hence the sort.
    std::ranges::sort(names);
    names.erase(std::ranges::unique(names).begin(), names.end());
    return names;
}
}    // namespace

void AudioSystem::Initialize() {
    Shutdown();
    // A clip that is missing costs no more than itself.
    m_resourceLoader.GetResources(
        AllClips(),
        [this](ResourceCollection& clips) {
            // The loader knows the collection only weakly; this reference keeps it for GetClip.
            m_audioAssets = clips.shared_from_this();
            HandleLoaded();
        },
        false, false);
}

void AudioSystem::HandleLoaded() {
    // Both volumes are set before the music starts, so that it doesn't begin at another level.
    m_audioPlayer.SetMusicVolume(m_localPrefs->GetFloat(kMusicVolume, 0.8f));
    m_audioPlayer.SetSfxVolume(m_localPrefs->GetFloat(kSfxVolume, 0.8f));
    m_audioPlayer.Play(GetClip(kForest), 0.5f);
}

void AudioSystem::Shutdown() {
    // The music stops before its clip is given back.
    m_audioPlayer.Stop();
    m_audioAssets = nullptr;
    m_resourceLoader.Reset();
}

void AudioSystem::PostEvent(AudioEvent event) {
    if (!m_audioAssets) return;
    const double now = m_time->MonotonicSeconds();
    // A button that looks ready clicks before its owner says no: then only the no is heard.
    if (event == UI_REFUSED && now < m_tapTime + kOneTap) m_audioPlayer.StopOneShot(m_tap);
    bool isKnown = Contains(kSilent, event);
    for (const Sound& sound : kSounds)
        if (sound.event == event) {
            // Set before the turn is asked for, so an event that is merely held back isn't logged
            // as unknown.
            isKnown = true;
            if (!TakesTurn(sound.clip)) continue;
            const float volume = sound.upTo > 0 ? m_random.Range(sound.volume, sound.upTo) : sound.volume;
            const VoiceId voice = Play(Choose(sound.clip), volume);
            if (event != UI_BUTTON_CLICK && event != UI_UPGRADE_CLICK) continue;
            // Remembered for a UI_REFUSED that follows: a click at 10.00 is cut off by one at
            // 10.03, but not by one at 10.10.
            m_tap = voice;
            m_tapTime = now;
        }
    if (!isKnown) LogError(this, "No sound associated");
}

// One tap can mean several things that sound alike, and orcs let each other finish.
bool AudioSystem::TakesTurn(std::string_view clipOrList) {
    const bool isOrc = clipOrList == "voice" || clipOrList == "gibberish";
    const double now = m_time->MonotonicSeconds();
    // Both orc lists share one entry, so a voice also holds back gibberish. A new entry starts at
    // 0 and lets the first sound through.
    double& quietUntil = m_quietUntil[isOrc ? "voice" : clipOrList];
    if (now < quietUntil) return false;
    // Only a sound that gets its turn moves the time on. After an orc at 10.0, one at 10.5 is
    // refused without lengthening the wait, and one at 10.7 is heard.
    quietUntil = now + (isOrc ? 0.6 : kOneTap);
    return true;
}

std::string_view AudioSystem::Choose(std::string_view clipOrList) {
    const std::vector<std::string>& list = ClipsOf(clipOrList);
    if (list.empty()) return clipOrList;
    // With a single clip the loop below would never end once that clip had been played.
    if (list.size() == 1) return list.front();
    // Nothing is heard twice in a row.
    std::string_view& last = m_lastOf[clipOrList];
    // Empty at first, so any clip will do; later the draw is repeated until it differs.
    std::string_view chosen = last;
    while (chosen == last) chosen = list[m_random.Next(static_cast<int>(list.size()))];
    return last = chosen;
}

VoiceId AudioSystem::Play(std::string_view assetName, float volume) {
    const SoundClipPtr clip = GetClip(assetName);
    // No two taps on wood are alike.
    const float pitch = assetName == kClick ? m_random.Range(0.94f, 1.06f) : 1;
    const VoiceId voice = m_audioPlayer.PlayOneShot(clip, volume, pitch);
    // The length is needed, so a missing clip, already logged by GetClip, leaves the music alone.
    if (clip && assetName == kMarch) m_audioPlayer.GiveWay(clip->Length());
    return voice;
}

SoundClipPtr AudioSystem::GetClip(std::string_view assetName) const {
    // GetFirst marks nothing as handed out, so a clip can be fetched again for each play.
    const ResourceHandlePtr handle = m_audioAssets ? m_audioAssets->GetFirst(assetName) : nullptr;
    if (handle) return handle->Sound();
    LogError(this, "Can't get audio asset {}", assetName);
    return nullptr;
}

void AudioSystem::SetMusicVolume(float value) {
    m_audioPlayer.SetMusicVolume(value);
    // The slider is stored, not the decibels, because HandleLoaded puts it through the same
    // conversion when the clips are next loaded.
    m_localPrefs->SetFloat(kMusicVolume, value, true);
}

void AudioSystem::SetSfxVolume(float value) {
    m_audioPlayer.SetSfxVolume(value);
    m_localPrefs->SetFloat(kSfxVolume, value, true);
}
