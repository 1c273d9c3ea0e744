# Level 30 comes before the captain has a shirt. The wedding waits for that, and then for the hen with the rings.
start level 28 with triggers
expect quest 61 open
give exactly xp 15400
wait for pressable LevelUpWindow/Take
tap LevelUpWindow/Take
wait for text LevelUpWindow/Number "30"
wait for pressable LevelUpWindow/Take
tap LevelUpWindow/Take
wait 2s
leave
expect level 30
expect no quest 63 open
expect no quest 63 queued

count craft_complete shirt 6
count craft_complete scarf 8
wait for window ItemDemonstrateDialogWindow
leave
expect quest 61 closed
wait for quest 63 open within 5s
expect no quest 64 open
expect no quest 64 queued
