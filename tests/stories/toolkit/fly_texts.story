# A refused button says why, over the window, and the message goes by itself. It never takes a tap.
start
open Samples/Widgets
tap Locked
expect text DefaultFlyText key sample:warning
picture refused
wait for no visible DefaultFlyText within 1s

tap Buttons/Level
expect text AvailableAtLevelFlyText "12"
wait 0.3s
picture level
wait for no visible AvailableAtLevelFlyText within 2s

tap Wide
wait 0.4s
picture wide
tap Unlock briefly
expect visible HorizontalFullScreenFlyText
expect pressable Locked
