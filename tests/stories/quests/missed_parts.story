# The game got a story of several quests while this player was away. The next part comes in the same run as the one before:
# with its level, or with the end of that part, whichever is later.
start level 14
quit
start with triggers
expect quest 41 open
count craft_complete cheese 9
count craft_complete tortillas 9
wait for window ItemDemonstrateDialogWindow
wait 0.8s
tap ItemDemonstrateDialogWindow/TapArea
wait for pressable ItemDemonstrateDialogWindow/Take
tap ItemDemonstrateDialogWindow/Take
expect quest 41 closed
give exactly xp 3500
wait for pressable LevelUpWindow/Take
tap LevelUpWindow/Take
wait for text LevelUpWindow/Number "16"
wait for pressable LevelUpWindow/Take
expect no quest 46 queued
tap LevelUpWindow/Take
wait for quest 46 queued within 2s
