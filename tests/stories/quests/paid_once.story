# A quest comes with the town, counts a real harvest, survives a kill, and is paid once.
start with triggers
expect quest 1 open
expect visible Hud/Quest/Alert
tap Hud/Quest
wait 0.3s
picture fresh
expect text QuestInfoWindow/Counter "0/3"
tap QuestInfoWindow/Close
expect no window
expect no visible Hud/Quest/Alert

tap unit field
drag IGroverWindows/HarvestWindow/Sickle to cell -39 3 to cell -38 3
expect stock wheat +2
kill
start
tap Hud/Quest
expect text QuestInfoWindow/Counter "2/3"
back
count field_gathered wheat 1
expect visible Hud/Quest/Check1
count market_order_sell 2
tap Hud/Quest
picture half_done
back
count craft_complete bread 1
expect quest 1 finished

# Further events finish it again, but there is still one reward.
count craft_complete bread 1
count market_order_sell 1
wait 3s
leave
picture finished
mark
tap Hud/Quest briefly
expect stock coins +30
expect quest 1 closed
kill
start
count market_order_sell 1
expect quest 1 closed
expect no visible Hud/Quest
wait 3s
expect stock coins +30

# The next level brings the next quests.
reward xp 9
wait for window
wait 3s
leave
wait for quest 2 open within 5s
expect quest 3 open
