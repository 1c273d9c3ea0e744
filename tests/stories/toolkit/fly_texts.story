# A refused button says why, over the window, and the message goes by itself. It never takes a tap.
start
open Samples/Widgets
tap Locked
expect text DefaultFlyText key sample:warning
picture refused
wait for no visible DefaultFlyText within 3s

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

# What a ruin says is not gone before it can be read.
player settler
start level 5
look at unit mine
tap unit mine
wait 1.5s
expect text DefaultFlyText key available_at_level
picture read_in_peace
wait for no visible DefaultFlyText within 3s

# Nor does it hang below the screen, where the middle of the ruin may lie.
drag at 300 560 by 0 -430
tap at 650 12
expect text DefaultFlyText key available_at_level
picture at_the_edge
