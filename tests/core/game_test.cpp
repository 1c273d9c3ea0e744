/*
 * Covers the running game and its small helpers. The fixture binds the configuration, initializes
 * a GameManager and lets tests send it device events, mode requests and coroutines, which they
 * then follow frame by frame. Further tests load the main scene into the stage, with and without a
 * usable template. The plain tests at the end need no game: they check server addresses, the
 * removal of user data, event names and text mark-up.
 */
#include "app/scene_loader.h"
#include "core/engine/game_manager.h"
#include "core/engine/signals/application_signals.h"
#include "core/engine/user_data_remover.h"
#include "core/game/game_config.h"
#include "core/game/game_event_helper.h"
#include "core/game/sprite_name_helper.h"
#include "core/game/text_helper.h"
#include "kit/base/tasks/waits.h"
#include "kit/device/app_events.h"
#include "kit/device/settings_store.h"
#include "support/stage_test.h"

namespace Ombrel::Tuppet {
namespace {

class RunningGame : public StageTest {
protected:
    // The configuration is bound before the manager is initialized, and under its interface too,
    // by which the language test asks for it.
    RunningGame() {
        container.Bind<GameConfig>().As<IMainConfig>();
        manager.Initialize();
    }

    GameManager manager;
};

Task<> CountFrames(int& frames) {
    // Runs to the first wait without counting, then adds one for each frame it is resumed in. It
    // never ends by itself, so it has to be stopped.
    for (;; ++frames) co_await NextFrame();
}

TEST_F(RunningGame, TellsOfItsLifeCycleAndOfEveryModeAskedFor) {
    std::string heard;
    Subscriptions listening;
    // Subscribed first, so its exception comes before the other pause listener is called, which
    // must hear the signal all the same.
    listening += signals.On<OnApplicationPauseSignal>([] { throw std::runtime_error("deaf"); });
    listening +=
        signals.On<OnApplicationPauseSignal>([&](auto& signal) { heard += signal.IsPause ? "pause " : "resume "; });
    listening +=
        signals.On<OnApplicationFocusSignal>([&](auto& signal) { heard += signal.IsFocus ? "focus " : "blur "; });
    listening += signals.On<OnApplicationQuitSignal>([&] { heard += "quit"; });
    listening +=
        signals.On<GameStateChangedSignal>([&] { heard += manager.IsTutorialState() ? "tutorial " : "other "; });

    // Tutorial is asked for twice and announced twice: a request for the current mode is not
    // swallowed.
    for (const GameState state : {GameState::Tutorial, GameState::Tutorial, GameState::ProfileDeleted})
        signals.Fire(ChangeGameStateSignal{state});
    AppEvents& app = container.Get<AppEvents>();
    app.SetPaused(true);
    app.SetPaused(false);
    app.SetFocus(false);
    // Quitting announces a pause first, which is why "pause" stands once more before "quit".
    app.AnnounceQuit();

    EXPECT_EQ(heard, "tutorial tutorial other pause resume blur pause quit");
    EXPECT_EQ(display.FrameRate(), 30);
}

TEST_F(RunningGame, StopsOneRoutineOrAll) {
    int first = 0;
    int second = 0;
    const RoutineHandle handle = manager.StartRoutine(CountFrames(first));
    manager.StartRoutine(CountFrames(second));
    Step();
    manager.StopRoutine(handle);
    Step();
    manager.StopAllRoutines();
    Step();
    // The first routine saw one frame before it was stopped, the second one more. The third step
    // reaches neither.
    EXPECT_EQ(std::pair(first, second), std::pair(1, 2));
}

Task<> StopAllLater(IGameManager& manager, int& frames) {
    co_await NextFrame();
    // Called from inside a routine that it stops. The coroutine must survive this call, since it
    // still runs on to the next co_await and adds one frame.
    manager.StopAllRoutines();
    for (;; co_await NextFrame()) ++frames;
}

TEST_F(RunningGame, LetsARoutineStopItself) {
    int frames = 0;
    manager.StartRoutine(StopAllLater(manager, frames));
    Step(4);
    EXPECT_EQ(frames, 1) << "it runs on to its next wait, and no further";
}

TEST_F(RunningGame, AddsTheMainSceneToTheStage) {
    // Stands for what is already on the stage; loading has to add the scene beside it, not replace
    // it.
    root.AddChild("LoadingScreen");
    templates.Define(SceneLoader::SceneKey, R"({"name": "Main"})");
    SceneLoader loader;
    Await(loader.InitializeAsync());
    EXPECT_NE(root.FindChild("Main"), nullptr);
    EXPECT_NE(root.FindChild("LoadingScreen"), nullptr);
}

TEST_F(RunningGame, FailsToLoadAMainSceneThatIsMissingOrUnreadable) {
    // The text breaks off after the key, so the template exists but cannot be parsed.
    templates.Define(SceneLoader::SceneKey, R"({"name": )");
    SceneLoader loader;
    EXPECT_THROW(Await(loader.InitializeAsync()), std::runtime_error);

    // Holds the same stage but templates of its own, in which the scene is not defined.
    Container other;
    other.BindInstance(stage);
    other.Bind<ViewTemplates>(folder.Root());
    SceneLoader withoutScene;
    EXPECT_THROW(Await(withoutScene.InitializeAsync()), std::runtime_error);
}

TEST_F(RunningGame, SpeaksTheDevicesLanguageIfItCan) {
    // Russian is spoken as it is, while Korean falls back to English.
    for (const auto& [device, spoken] : {std::pair("ru", "ru"), std::pair("ko", "en")}) {
        container.Get<DeviceInfo>().Language = device;
        EXPECT_EQ(container.Get<IMainConfig>().DefaultLang(), spoken);
    }
}

TEST(ServerAddresses, FollowTheGameServersUnlessTheyAreSet) {
    // Only the game server is given and the other addresses are derived from it: http becomes ws,
    // and the closing slash is added, except for the socket.
    const GameConfig local({.BackendUrl = "http://127.0.0.1:8080"});
    EXPECT_EQ(local.BackendUrl(), "http://127.0.0.1:8080/");
    EXPECT_EQ(local.SocketUrl(), "ws://127.0.0.1:8080");
    EXPECT_EQ(local.FilesUrl(), "http://127.0.0.1:8080/");
    EXPECT_EQ(local.ConnectivityCheckUrl(), "http://127.0.0.1:8080/generate_204");

    // https becomes wss, a slash already there is not doubled, and a files address of its own wins
    // over the derived one.
    const GameConfig far({.BackendUrl = "https://game.example/", .FilesUrl = "https://files.example"});
    EXPECT_EQ(far.BackendUrl(), "https://game.example/");
    EXPECT_EQ(far.SocketUrl(), "wss://game.example");
    EXPECT_EQ(far.FilesUrl(), "https://files.example/");
}

TEST(UserData, GoesWithoutTouchingWhatLinksPointTo) {
    const TemporaryFolder data;
    const TemporaryFolder elsewhere;
    const Files files;
    for (const Path& file : {data / "a", data / "GameData/b", elsewhere / "kept"}) ASSERT_TRUE(files.Write(file, "x"));
    // The removal has to delete the link itself; following it would empty the other folder too.
    std::filesystem::create_directory_symlink(elsewhere.Root(), data / "link");
    SettingsStore settings;
    settings.SetInt("volume", 1);

    ASSERT_TRUE(UserDataRemover::FlushUserData(settings, files, data.Root()));
    EXPECT_TRUE(std::filesystem::is_empty(data.Root()));
    EXPECT_TRUE(files.Exists(elsewhere / "kept"));
    EXPECT_FALSE(settings.Has("volume"));
    // A folder that does not exist is reported as a failure, not as nothing to do.
    EXPECT_FALSE(UserDataRemover::FlushUserData(settings, files, data / "absent"));
}

TEST(EventKinds, MapToTheirCollectionsAndBack) {
    using enum GameEventHelper::EventType;
    EXPECT_EQ(GameEventHelper::GetTypeByName("ratingevents"), Ratingevents);
    EXPECT_EQ(GameEventHelper::GetTypeByName(""), None);
    EXPECT_EQ(GameEventHelper::GetNameByType(Bigbuildingevents), "bigbuildingevents");
    // A value without a collection gives an empty name instead of an error.
    EXPECT_EQ(GameEventHelper::GetNameByType(GameEventHelper::EventType{5}), "");
    EXPECT_LT(GameEventHelper::GetPriority("ratingevents"), GameEventHelper::GetPriority("rating"));
}

TEST(GameTexts, AreMarkedUpAndNamed) {
    // Alpha is dropped and channels are rounded to bytes: 0.5 * 255 = 127.5 gives 80, 0.04 * 255 =
    // 10.2 gives 0A. The placeholder stays for later formatting.
    EXPECT_EQ(TextHelper::WrapByColor("{0}", {1, 0.5f, 0.04f, 0}), "<color=#FF800A>{0}</color>");
    EXPECT_EQ(TextHelper::InsertImage("coin"), R"(<sprite name="coin">)");
    EXPECT_EQ(SpriteNameHelper::GetIconName("bench", "units"), "bench_preview");
    EXPECT_EQ(SpriteNameHelper::GetIconName("wheat", "items"), "wheat");
}

}  // namespace
}  // namespace Ombrel::Tuppet
