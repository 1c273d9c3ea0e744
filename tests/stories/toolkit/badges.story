# A badge counts its alerts, still shows them after the game was ended, and goes with them.
start
open Samples/Widgets
expect no visible Letters/Badge
tap Raise
tap Raise
expect text Letters/Badge "2"
kill
start
open Samples/Widgets
expect text Letters/Badge "2"
tap Clear
expect no visible Letters/Badge
