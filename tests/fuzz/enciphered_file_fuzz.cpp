#include "assets/engine/cache/cryptography_parser.h"
#include "kit/base/records/json.h"

using namespace Ombrel::Engine;

// Any text comes back as it was. Any file is refused, or is the one enciphered form of its text.
extern "C" int LLVMFuzzerTestOneInput(const char* data, std::size_t size) {
    static const CryptographyParser cipher("open sesame");
    const std::string input(data, size);
    const std::string enciphered = cipher.Shifrovka(input);
    if (cipher.DeShifrovka(enciphered) != input) std::abort();

    // With a sound end, most damaged files get past the padding and reach the JSON reader.
    for (const std::string& file : {input, input + enciphered}) {
        const Result<std::string> text = cipher.DeShifrovka(file);
        if (!text || text->empty()) continue;
        if (cipher.Shifrovka(*text) != file) std::abort();
        std::ignore = ParseJson(*text);
    }
    return 0;
}
