// Precompiled into every test.
#pragma once

// As its package tells the files that link it, and in the same words.
#define GTEST_HAS_PTHREAD 1

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "../src/prelude.h"

using namespace std::chrono_literals;
