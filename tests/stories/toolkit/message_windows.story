# The windows that ask something close first, and then tell their caller once.
start
ask message exit_game:title replace_progress:confirm_current
picture message
tap MessageWindow/Green
ask message socket:error_title socket:error_message friends
picture message-friends
tap MessageWindow/Red
expect answers "green red"

ask slot 12
expect text BuySlotWindow/Buy 12
picture buy-slot
tap BuySlotWindow/Buy
expect no window

ask purchase looks:market help:renovation:1 paint 250
expect text ConfirmPurchaseWindow/Green 250
picture confirm-purchase
tap ConfirmPurchaseWindow/Close
ask purchase looks:market help:renovation:1 paint 0
expect no visible ConfirmPurchaseWindow/Currency
tap at 20 360
expect no window
expect answers "green red green close"

# Without anybody to hear the answer there is no button.
open ConfirmPurchaseWindow TitleKey=looks:market MessageKey=looks:prize
expect no visible ConfirmPurchaseWindow/Green
expect no visible ConfirmPurchaseWindow/Close
back

back
picture exit
tap ExitGameWindow/Stay

open UserAgreementWindow
picture agreement
back
tap UserAgreementWindow/Accept
expect no window

open NoConnectionWindow
picture no-connection
tap NoConnectionWindow/Retry

# The last two are there for good: neither "close" nor a key or a tap beside them helps.
open ForceExitGameWindow
picture force-exit
close ForceExitGameWindow
expect pressable ForceExitGameWindow/Exit
restart

open TechnicalMessageWindow
close TechnicalMessageWindow
picture technical
back
tap at 20 360
expect pressable TechnicalMessageWindow/Exit
