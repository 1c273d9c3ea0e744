#pragma once

#include "core/engine/signals/values/base_window_params.h"

namespace Ombrel::Engine {

enum class PageContentType { bucks, coins };
ENUM_NAMES(PageContentType, bucks, coins)

/// Opens the bank on the page of one currency.
struct BankWindowParams : BaseWindowParams {
    static constexpr auto WindowName = "Bank/MainBankWindow";

    explicit BankWindowParams(PageContentType page = {}) : Page(page) {}

    PageContentType Page;
};
RECORD_DERIVED(BankWindowParams, BaseWindowParams, (Page, "pageContentType"))

}  // namespace Ombrel::Engine
