/*
 * Judges a picture by the mean colour of its squares, so that small differences in single pixels
 * hardly count. LooksAsRecorded shrinks the picture to one pixel for each square and compares
 * these with the numbers in the record. On a difference it writes the picture, and its means in
 * the record's own format. AsText and FirstDifference must therefore agree on order and notation:
 * row by row from the top left, six hex digits for a square.
 */
#include "support/screenshot.h"

#include <sstream>

#include "kit/base/text.h"

namespace Ombrel::Kit {
namespace {

constexpr int SquareSide = 40;

/// Of 255, in any channel of a square: more than other versions of fonts and libraries do, less than a missing icon.
constexpr int Tolerance = 6;

Pixel MeanOfSquare(const Bitmap& picture, int left, int top) {
    int red = 0, green = 0, blue = 0;
    for (int y = top; y < top + SquareSide; ++y) {
        for (const Pixel& pixel : std::span(&picture.At(left, y), SquareSide)) {
            red += pixel.R;
            green += pixel.G;
            blue += pixel.B;
        }
    }
    // 1600 pixels of at most 255 add up to 408000, which an int holds. The division rounds down,
    // so 99.9 becomes 99.
    const auto mean = [](int sum) { return static_cast<std::uint8_t>(sum / (SquareSide * SquareSide)); };
    return {mean(red), mean(green), mean(blue), 255};
}

// Takes whole squares only: a picture of 320 x 180 gives 8 x 4 means, and its last 20 rows are not
// compared.
Bitmap MeansOfSquares(const Bitmap& picture) {
    Bitmap means(picture.Width() / SquareSide, picture.Height() / SquareSide);
    for (int y = 0; y < means.Height(); ++y) {
        for (int x = 0; x < means.Width(); ++x) means.At(x, y) = MeanOfSquare(picture, x * SquareSide, y * SquareSide);
    }
    return means;
}

std::string AsText(const Bitmap& means) {
    std::string text;
    for (int y = 0; y < means.Height(); ++y) {
        for (int x = 0; x < means.Width(); ++x) {
            const Pixel mean = means.At(x, y);
            // Six digits, a separator and the closing zero fill the eight bytes exactly.
            char digits[8];
            std::snprintf(digits, sizeof digits, "%02x%02x%02x%c", mean.R, mean.G, mean.B,
                          x + 1 < means.Width() ? ' ' : '\n');
            text += digits;
        }
    }
    return text;
}

/// Empty when there is no difference.
std::string FirstDifference(const Bitmap& means, const std::string& record) {
    std::istringstream colours(record);
    int rgb = 0;
    for (int y = 0; y < means.Height(); ++y) {
        for (int x = 0; x < means.Width(); ++x) {
            if (!(colours >> std::hex >> rgb)) return "the record is missing or too short";
            const Pixel mean = means.At(x, y);
            // The worst of the three channels counts. The record 6496c8 splits into 100, 150 and
            // 200, so a mean of 103, 150, 193 is off by 7 and fails, while 6 would still pass.
            const int off = std::max(
                {std::abs(mean.R - (rgb >> 16)), std::abs(mean.G - (rgb >> 8 & 255)), std::abs(mean.B - (rgb & 255))});
            if (off > Tolerance)
                return Format("the square at {0}, {1} from the top left is off by {2}", x * SquareSide, y * SquareSide,
                              off);
        }
    }
    // The stream is still set to hex here, so a number left over is read like those before it.
    return colours >> rgb ? "the record is of a larger picture" : "";
}

}  // namespace

testing::AssertionResult LooksAsRecorded(const Bitmap& picture, const std::string& name) {
    const Path build = ContentFolder().parent_path();
    const Bitmap means = MeansOfSquares(picture);
    const std::string difference =
        FirstDifference(means, Files().Read(build / "../tests/screenshots" / (name + ".txt")).value_or(""));
    if (difference.empty()) return testing::AssertionSuccess();

    const Path kept = build / "screenshots" / name;
    // Failures to save are ignored, since the assertion fails in either case and already names the
    // difference.
    std::ignore = picture.SavePng(kept.string() + ".png");
    std::ignore = Files().Write(kept.string() + ".txt", AsText(means));
    return testing::AssertionFailure() << name << ": " << difference << "; see " << kept.string() << ".png";
}

}  // namespace Ombrel::Kit
