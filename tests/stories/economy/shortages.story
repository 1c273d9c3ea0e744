# The windows that say why something cannot be done.
start level 3
open NotEnoughMoneyWindow PageContentType=coins
expect text NotEnoughMoneyWindow key not_enough_cash
picture coins
tap NotEnoughMoneyWindow/Ok
open NotEnoughMoneyWindow PageContentType=bucks
expect text NotEnoughMoneyWindow key notenoughmoney_window:description:bucks
expect no visible NotEnoughMoneyWindow/Coins
back

open ExpansionZone/NotEnoughCitizensWindow
picture citizens
back

open NotAvailableUnitWindow Key=museum UnlockOnLevel=17
expect text NotAvailableUnitWindow key ut:ttl:museum
expect text NotAvailableUnitWindow/Level "17"
picture museum
tap NotAvailableUnitWindow/Ok
open NotAvailableUnitWindow Key=s_port UnlockOnLevel=12
picture port
back
open NotAvailableUnitWindow Key=unheard_of UnlockOnLevel=9999
expect visible NotAvailableUnitWindow/Soon
expect no visible NotAvailableUnitWindow/Level
picture soon
back

open PaymentNotificationWindow Success=true
expect no visible PaymentNotificationWindow/Failed
back
open PaymentNotificationWindow ErrorCode=Declined Meta='{"Title": "Coins", "Price": "$1.90"}'
expect text PaymentNotificationWindow/Description contains "$1.90"
picture payment
back
expect no window
