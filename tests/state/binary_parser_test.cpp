/*
 * Checks that values survive the way through enciphered files, that damaged or foreign bytes give
 * an error instead of data, and that writes to one file keep their order. The first test fixes the
 * cipher's output byte for byte; the others go through the parser and a folder that does not exist
 * at first.
 */
#include "assets/engine/cache/binary_parser.h"
#include "support/balance_test.h"

namespace Ombrel::Tuppet {
namespace {

using testing::HasSubstr;
using testing::StartsWith;

std::string Hex(std::string_view bytes) {
    std::string hex;
    // The byte has to be unsigned, or one above 127 could give a negative index. 0xc6, for one,
    // gives 12 and 6, hence "c6".
    for (const unsigned char byte : bytes) hex += {"0123456789abcdef"[byte / 16], "0123456789abcdef"[byte % 16]};
    return hex;
}

class EncipheredFiles : public BalanceTest {
protected:
    BinaryParser& parser = Get<BinaryParser>();
    const Path saves = folder / "not/yet/there";
    const Path file = saves / "save.bytes";
};

// The bytes come from the `openssl enc` command, with a key that was derived by another program.
TEST(CryptographyParser, KeepsTheFileFormat) {
    const CryptographyParser cipher("open sesame");
    EXPECT_EQ(Hex(cipher.Shifrovka(R"({"coins":12,"name":"Öl"})")),
              "0c6570b0155ccd2a71a0b0eb627e842c80237f01555afdbf1695d34b13745ba3");
    EXPECT_EQ(cipher.Shifrovka(std::string(31, 'a')).size(), 32u);
    // Padding fills up the last block of 16 bytes and adds a whole one if nothing is left to fill:
    // 31 becomes 32, but 32 becomes 48. Empty text stays empty.
    EXPECT_EQ(cipher.Shifrovka(std::string(32, 'a')).size(), 48u);
    EXPECT_EQ(cipher.Shifrovka(""), "");
}

TEST_F(EncipheredFiles, GiveBackWhatWasWritten) {
    // The number is 2^53 + 1, which a double would round to an even neighbour, so integers must
    // not pass through one.
    const Value data = *ParseJson(R"({"z":9007199254740993,"a":[0.5,null,"ё"],"m":{"ok":true}})");
    EXPECT_FALSE(parser.FileExists(saves, "save"));
    EXPECT_EQ(parser.Deserialize(saves, "save").error(), "Failed to deserialize save. File missing");

    ASSERT_TRUE(Await(parser.SerializeAsync(saves, "save", data)));
    EXPECT_TRUE(parser.FileExists(saves, "save"));
    EXPECT_EQ(Await(parser.DeserializeAsync(saves, "save")), data);
    EXPECT_EQ(parser.Deserialize(*files.Read(file)), data);
}

TEST_F(EncipheredFiles, RefuseAnotherPassPhraseAndEveryShortening) {
    ASSERT_TRUE(files.Write(file, CryptographyParser("another").Shifrovka("{}")));
    EXPECT_THAT(parser.Deserialize(saves, "save").error(), StartsWith("Failed to deserialize save. Reason: "));

    ASSERT_TRUE(parser.Serialize(saves, "save", std::string(70, 'x')));
    const std::string bytes = *files.Read(file);
    // Length 0 is tried as well, and so are lengths that are whole blocks, where only the padding
    // or the content can tell that something is missing.
    for (std::size_t length = 0; length < bytes.size(); ++length)
        EXPECT_THAT(parser.Deserialize(bytes.substr(0, length)).error(),
                    StartsWith("Failed to deserialize bytes. Reason: "));
}

TEST_F(EncipheredFiles, TheLastWriteWinsThoughAnEarlierOneIsSlower) {
    std::atomic<bool> mayGoOn = false;
    // The snapshot cannot deliver "old" before the flag is set, which happens only after "new" has
    // been written. The late write still reports success, but must not replace the newer file.
    Task<Result<>> slow = parser.SerializeAsync(saves, "save", BinaryParser::Snapshot([&] {
                                                    mayGoOn.wait(false);
                                                    return Value("old");
                                                }));
    EXPECT_TRUE(parser.Serialize(saves, "save", "new"));
    mayGoOn = true;
    mayGoOn.notify_one();

    EXPECT_TRUE(Await(std::move(slow)));
    EXPECT_EQ(parser.Deserialize(saves, "save"), Value("new"));
}

TEST_F(EncipheredFiles, AFolderThatCannotBeMadeIsAFailure) {
    // A plain file takes the name of the first folder in "not/yet/there", so the path cannot be
    // created.
    ASSERT_TRUE(files.Write(folder / "not", "a file in the way"));
    EXPECT_FALSE(Await(parser.SerializeAsync(saves, "save", Value(1))));
    EXPECT_THAT(log.Problems(), HasSubstr("Fail to create Directory. "));
}

}  // namespace
}  // namespace Ombrel::Tuppet
