# The game got quests while this player was away. Those of the last levels come with the next start, except for those
# that ask for a building which stands. A quest that was paid never comes back.
start level 12
quit
start with triggers
expect quest 11 open
expect quest 39 open
expect quest 41 open
expect no quest 12 open
expect no quest 34 open
count craft_complete cheese 9
count craft_complete tortillas 9
wait for window ItemDemonstrateDialogWindow
wait 0.8s
tap ItemDemonstrateDialogWindow/TapArea
wait for pressable ItemDemonstrateDialogWindow/Take
tap ItemDemonstrateDialogWindow/Take
expect quest 41 closed
restart
expect quest 11 open
expect quest 41 closed
expect count Hud/Quest 2

# A ruin is still to be built.
player second
start level 11
outdate without museum
record '{ "Id": "museum", "X": -31, "Y": 9 }'
quit
start with triggers
expect unit museum state 1
expect quest 40 open

# One for any building can be done whatever stands, and a trigger may name the quest before in its "value".
player third
start level 11
amend quests/12/missions/0/filter []
amend triggers/141/open/0 '{"id": 1, "event": "quest_closed", "type": "ID", "value": "34"}'
quit
start with triggers
expect quest 12 open
