# Switches, timers, counts, prices and panels answer the finger.
start
open Samples/Widgets
picture at_rest
expect no visible Timer/Booster
tap Boost/Enable
expect visible Boost/Disable
expect visible Timer/Booster

expect no pressable Locked
tap Unlock
expect pressable Locked

expect text TwoLines "04:05"
expect no visible Spare
tap Late
expect text TwoLines "02:00"
expect text TwoLines key hours_reduct

tap EndDot
expect visible EndDot/Check

# A price of nothing reads as free, and the button goes on working.
expect text Buy "10"
tap Buy
expect text Buy key free
expect no visible Buy/Icon
tap Buy
expect stock wheat +50
wait for text Buttons/Wheat "X50" within 1s

tap Panels
expect text TimerPanel key item:from:c_bakery
expect visible Tooltip/Above
expect no visible Tooltip/Below
tap Warn
expect text Warning key sample:warning
picture all_used
tap Warning
expect no visible Warning
