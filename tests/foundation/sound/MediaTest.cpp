/*
 * Plays the game's real sounds and music through the shared MediaController and looks at the
 * result in the scene: which sources hold a clip, whether they are muted, and how loud the music
 * or a mixer channel is. Time passes when a test steps the frame loop, so waits are chosen from
 * the length of the clip with a small margin. The tests cover music per screen and dialog, the
 * settings, sound endings and the rules against too many equal sounds at once.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "app/App.h"
#include "data/AppData.h"
#include "data/AppSoundsConfig.h"
#include "data/SavedGame.h"
#include "data/SettingsData.h"
#include "engine/scene/ComponentType.h"
#include "engine/scene/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "engine/sound/SoundMixer.h"
#include "engine/sound/SoundSource.h"
#include "foundation/sound/GlobalSFXController.h"
#include "foundation/sound/MediaController.h"
#include "foundation/sound/SoundsAudioSource.h"
#include "foundation/sound/TableSounds.h"
#include "views/UIManager.h"

// Registered as a component because the dialog test below names it in the text of a template.
class StoreDialog : public BaseDialog {};
COMPONENT(StoreDialog, BaseDialog);

namespace {

struct MediaTest : testing::Test {
    void SetUp() override {
        Resources::AddRoot(ASSETS);
        // Comes after the assets are added, and the music source can be looked up only once this
        // has made the player.
        media.Initialize();
        music = player().Object().Find("music_clip")->Get<SoundSource>();
    }
    void TearDown() override { Resources::RemoveRoot(ASSETS); }

    static void Pass(double seconds) {
        // Whole frames are stepped and a part counts as one more: 0.17 s is 10.2 frames and
        // becomes 11.
        for (int i = 0; i < seconds * 60; ++i) FrameLoop::Step(1.0 / 60);
    }
    GlobalSFXController& player() const { return *media.Sfx(); }
    // Counts the sources that hold the clip, muted ones included; a source that has finished holds
    // it no longer.
    static int Heard(const SoundPtr& clip) {
        int count = 0;
        for (auto* source : Scene::FindAll<SoundsAudioSource>()) count += source->Clip() == clip;
        return count;
    }

    // Declared before media, so the saved game exists when App::Media() is first called here.
    SavedGame game;
    MediaController& media = App::Media();
    Ref<SoundSource> music;
};

}  // namespace

TEST_F(MediaTest, EverySoundOfTheGameIsThere) {
    const AppSoundsConfig& config = *media.Config();
    EXPECT_TRUE(config.elementsSounds->bombCreation);
    EXPECT_TRUE(config.boostersSounds->swapMove);
    EXPECT_TRUE(config.gyperReactionsSounds->bombBombGyperReaction);
    EXPECT_TRUE(config.locationSounds->addCoins);
    EXPECT_FALSE(config.locationSounds->matchesList.empty());
    EXPECT_FALSE(config.uiSounds->dearSounds.empty());
    for (auto group : {AudioMixerGroupType::MAIN, AudioMixerGroupType::MUSIC, AudioMixerGroupType::SOUND_FX,
                       AudioMixerGroupType::UI_SOUNDS})
        EXPECT_TRUE(media.AudioMixerController()->GetChanel(group));
}

TEST_F(MediaTest, EachScreenHasItsMusic) {
    auto& changed = UIManager::ScreenManager().ScreenChanged;
    changed("HomeScreen");
    EXPECT_EQ(music->Clip()->Path(), "Music/Home");
    EXPECT_TRUE(music->Playing());
    // A screen without an entry gets the usual music, and so does the next one. The music is
    // stopped in between to show that an unchanged clip isn't started again.
    changed("NoSuchScreen");
    SoundPtr usual = music->Clip();
    EXPECT_EQ(usual->Path(), "Music/Harbour");
    music->Stop();
    changed("AnotherScreen");
    EXPECT_FALSE(music->Playing()) << "the same music isn't touched";
}

TEST_F(MediaTest, ADialogWithMusicOfItsOwnGivesItBack) {
    UIManager::ScreenManager().ScreenChanged("HomeScreen");
    SoundPtr home = music->Clip();
    auto* dialog =
        UIManager::OpenDialog<StoreDialog>(Template::Parse("store", "<Object><Canvas/><StoreDialog/></Object>"));
    EXPECT_NE(music->Clip(), home);
    UIManager::ForceCloseDialog(dialog);
    EXPECT_EQ(music->Clip(), home);
    EXPECT_TRUE(music->Playing());
}

TEST_F(MediaTest, TheSwitchesRuleTheMixer) {
    auto loudness = [&](AudioMixerGroupType group) {
        return media.AudioMixerController()->GetChanel(group)->Loudness();
    };
    SettingsData& settings = *App::Models().settings;
    float full = loudness(AudioMixerGroupType::MUSIC);
    EXPECT_GT(full, 0);
    settings.SetHasMusic(false);
    EXPECT_EQ(loudness(AudioMixerGroupType::MUSIC), 0);
    EXPECT_GT(loudness(AudioMixerGroupType::UI_SOUNDS), 0);
    // Sounds go off before music comes back on, which shows that neither switch touches the
    // channel of the other.
    settings.SetHasSounds(false);
    settings.SetHasMusic(true);
    EXPECT_EQ(loudness(AudioMixerGroupType::MUSIC), full);
    EXPECT_EQ(loudness(AudioMixerGroupType::UI_SOUNDS), 0);
}

TEST_F(MediaTest, ASoundTellsItsEndOnceAndItsSourceIsUsedAgain) {
    const SoundPtr& click = media.Config()->uiSounds->click;
    int first = 0, second = 0;
    player().PlaySound(click, [&] { ++first; });
    EXPECT_EQ(Heard(click), 1);
    Pass(click->Length() + 0.05);
    EXPECT_EQ(Heard(click), 0);
    // The source of the first sound is free again. If it had kept its old callback, first would
    // become 2.
    player().PlaySound(click, [&] { ++second; });
    Pass(click->Length() + 0.05);
    EXPECT_EQ(first, 1);
    EXPECT_EQ(second, 1);
}

TEST_F(MediaTest, ALoopedSoundEndsWhenItIsStopped) {
    const SoundPtr& buzz = media.Config()->uiSounds->boosterActivated;
    PlaySoundLooped(&UISounds::boosterActivated);
    // Three lengths later an ordinary sound would be long over.
    Pass(buzz->Length() * 3);
    EXPECT_EQ(Heard(buzz), 1);
    StopSound(&UISounds::boosterActivated);
    Pass(0.05);
    EXPECT_EQ(Heard(buzz), 0);
}

TEST_F(MediaTest, ExplosionsAtOnceAreHeardOnce) {
    const SoundPtr& bang = media.Config()->elementsSounds->areaBombExplosion;
    media.PlayBombExplosion(BombExplosionSound::Area);
    media.PlayBombExplosion(BombExplosionSound::Area);
    EXPECT_EQ(Heard(bang), 1);
    // A short wait reopens the way for the same explosion while the first is still sounding, hence
    // two sources.
    Pass(0.17);
    media.PlayBombExplosion(BombExplosionSound::Area);
    EXPECT_EQ(Heard(bang), 2);
}

TEST_F(MediaTest, PiecesThatBurstAtOnceAreAsLoudAsOne) {
    const SoundPtr& burst = media.Config()->elementsSounds->jellyCrash;
    // Counts what can really be heard: the other sources play along muted, so Heard would count
    // them too.
    auto loud = [&] {
        auto sources = Scene::FindAll<SoundsAudioSource>();
        return std::ranges::count_if(sources, [&](const SoundsAudioSource* source) {
            return source->Clip() == burst && !source->Get<SoundSource>()->Muted();
        });
    };
    int ended = 0;
    for (int i = 0; i < 5; ++i) player().PlaySound(burst, [&] { ++ended; });
    EXPECT_EQ(loud(), 1);
    Pass(0.1);
    player().PlaySound(burst);
    EXPECT_EQ(loud(), 2);
    int heard = 0;
    // Fifteen bursts follow one another by about two frames. If a muted one also started the
    // waiting time anew, hardly any would be heard; at least seven have to be.
    for (int i = 0; i < 15; ++i) {  // close behind each other
        Pass(2 / 60.);
        // Taken after the wait, so a sound that ended meanwhile can't hide the new one.
        auto before = loud();
        player().PlaySound(burst);
        heard += loud() > before;
    }
    EXPECT_GE(heard, 7) << "one that wasn't heard has silenced the next";
    Pass(burst->Length());
    // The four muted bursts report their end just like the one that was heard.
    EXPECT_EQ(ended, 5);
    player().PlaySound(burst);
    // The sources are used again, so a new burst must clear the mute that an earlier one left
    // behind.
    EXPECT_EQ(loud(), 1) << "also from a source that was silent before";
}

TEST_F(MediaTest, AMissingSoundDoesntSilenceTheNext) {
    OnePlaySound sounds;
    // No clip means nothing to wait for, so this call must not close the gate for the click.
    sounds.Play(SoundPtr(), 5);
    const SoundPtr& click = media.Config()->uiSounds->click;
    sounds.Play(click);
    EXPECT_EQ(Heard(click), 1);
    // Dropped while the first click still sounds, so the count stays at one.
    sounds.Play(click);
    EXPECT_EQ(Heard(click), 1);
    Pass(click->Length() + 0.05);
    sounds.Play(click);
    EXPECT_EQ(Heard(click), 1) << "the gate opens with the end of the sound";
}

TEST_F(MediaTest, MusicMakesWayForAnImportantSound) {
    UIManager::ScreenManager().ScreenChanged("HomeScreen");
    const SoundPtr& fanfare = media.Config()->locationSounds->levelCompleted;
    double length = fanfare->Length();
    // The waits below subtract 0.6 s from the length, and the music needs time to fade out and in
    // again.
    ASSERT_GT(length, 1);
    player().PlaySoundWithMuteMusic(fanfare, 0.5f);
    Pass(0.35);
    EXPECT_EQ(music->Volume(), 0);
    // Brings the time to 0.25 s before the end, where the music is already on its way back.
    Pass(length - 0.35 - 0.25);
    EXPECT_GT(music->Volume(), 0);
    EXPECT_LT(music->Volume(), 1);
    // Now 0.1 s past the end, and the music has its full volume again.
    Pass(0.35);
    EXPECT_EQ(music->Volume(), 1);
}
