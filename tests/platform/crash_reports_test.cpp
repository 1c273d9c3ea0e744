/*
 * Checks what is left on disk after an error or a fatal signal. Log lines and player signals
 * gather first, then an error or an abort writes a report that the test reads back. The last test
 * starts a whole game and searches the report and the analytics journal for secrets.
 */
#include "platform/engine/crashes/crash_reports.h"
#include "kit/device/settings_store.h"
#include "net/engine/http/http_service.h"
#include "platform/engine/analytics/analytics_journal.h"
#include "platform/engine/firebase_connector.h"

#include <csignal>

#include "core/engine/signals/economy_signals.h"
#include "core/engine/signals/sync_signals.h"
#include "kit/device/device_info.h"
#include "net/engine/auth/auth_model.h"
#include "platform/engine/crashes/firebase_crashlytics_adapter.h"
#include "support/game_test.h"
#include "support/state_test.h"

namespace Ombrel::Tuppet {
namespace {

using testing::HasSubstr;
using testing::Not;

class Crashes : public StateTest {
protected:
    // The two signals supply the user and level that head a report, so they are fired before
    // anything goes wrong.
    Crashes() {
        container.Bind<CrashReports>();
        adapter.Initialize();
        signals.Fire(PlayerAuthUpdateSignal{7});
        signals.Fire(LevelUpSignal{12});
    }

    // A missing report reads as an empty text. A check that something is absent therefore means
    // little unless another check has found the report filled.
    std::string Report(const char* name) { return files.Read(folder / name).value_or(""); }

    FirebaseCrashlyticsAdapter adapter;
};

TEST_F(Crashes, AnErrorLeavesAReportWithTheLastLinesOfTheLog) {
    Log::Message("forgotten");
    // Enough lines to push the first message out of the part of the log that a report keeps.
    for (int line = 0; line < 5000; ++line) Log::Message("line {0}", line);
    Log::Warning("not wanted");
    Log::Error("no barn");

    const std::string report = Report(CrashReports::ErrorFileName);
    EXPECT_THAT(report, HasSubstr("user: 7\nlevel: 12\n"));
    EXPECT_THAT(report, HasSubstr("Log: line 4999\n\nException: no barn \n StackTrace: \n"));
    EXPECT_THAT(report, Not(HasSubstr("forgotten")));
}

// The abort happens in a child process, and the parent then reads the file the child left behind.
// The child must still die of SIGABRT, so handling the signal may not swallow it.
TEST_F(Crashes, AFatalSignalLeavesAStackTraceAndStillEndsTheProgram) {
    Log::Message("last words");
    EXPECT_EXIT(std::abort(), testing::KilledBySignal(SIGABRT), "");

    const std::string report = Report(CrashReports::FatalFileName);
    EXPECT_THAT(report, HasSubstr("Log: last words\n\nFatal signal: Aborted\n"));
    EXPECT_THAT(report, HasSubstr("(abort+"));
}

using CrashesInPlay = GameTest;

TEST_F(CrashesInPlay, NeitherAReportOfTheWholeStartNorTheJournalHoldsASecret) {
    StartGame();
    Log::Error("no barn");
    // The report is already on disk, so clearing the log takes nothing from it.
    log.Clear();

    const std::string report = Files().Read(Get<DeviceInfo>().DataFolder / CrashReports::ErrorFileName).value();
    // Proves that the report reaches back to the login, where credentials are in use. Without
    // this, a report that is too short would pass the search for secrets.
    ASSERT_THAT(report, HasSubstr("auth/login"));
    Get<AnalyticsJournal>().Flush();
    const std::string journal = Files().Read(Get<DeviceInfo>().DataFolder / AnalyticsJournal::FileName).value();

    const AuthCredentials& account = *Get<AuthModel>().Credentials();
    for (const std::string& secret : {account.Password, account.Hash, Get<HttpService>().AuthToken(),
                                      Get<SettingsStore>().GetString(FirebaseConnector::TokenSetting)}) {
        // An empty string is found in every text, so a secret that was never set has to stop the
        // test before the search.
        ASSERT_FALSE(secret.empty());
        EXPECT_THAT(report + journal, Not(HasSubstr(secret)));
    }
}

}  // namespace
}  // namespace Ombrel::Tuppet
