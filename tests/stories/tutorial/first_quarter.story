# A new player reaches level 4 by pressing only what the pointer shows and what quests ask for.
# The stories in long/ play this one again in other manners, so it must hold wherever the game is killed.
start with tutorial
follow until taught Welcome
expect level 2
expect stock wheat 4
expect stock bread 0
expect stock coins +125

# The quest's own buttons wait for the lesson's end, so the mayor says what comes next.
follow until tutorial Cottage step 22
wait 1s
picture plan
follow until taught Cottage
expect population 10
expect quest 1 closed

follow until taught Hens
expect level 3
expect stock egg 3
expect stock chicken_feed 0
expect stock wheat 4
expect stock coins +245
expect stock bucks +4
expect stock xp 2

# The cross of an empty field leads back to it: the lesson is there for a name.
follow until tutorial TownName step 3
tap CityNameWindow/Input
type ""
tap CityNameWindow/Close
expect window CityNameWindow
tap CityNameWindow/Input
type "Sunnyvale" enter
follow until no tutorial
expect named "Sunnyvale"

# Free play. Each quest's button leads to its deed.
wait 1s
picture quest
tap QuestInfoWindow/Help#1
wait for pressable ShopContentWindow/h_cottage
tap ShopContentWindow/h_cottage/Buy
tap UnitManageWindow/Accept
picture free_play
tap Hud/Quest#1
tap QuestInfoWindow/Help#2
wait for window IGroverWindows/HarvestWindow
wait for camera resting
picture reaping
drag IGroverWindows/HarvestWindow/Sickle to cell -39 3 to cell -37 3 to cell -37 4 to cell -39 4
expect quest 2 open
expect stock wheat 10

# That is what a customer wants.
wait for text DialogWindow key dialog:34:1 within 5s
wait 0.5s
picture customer
tap DialogWindow/Skip

tap Hud/Quest#3
picture post_quest
tap QuestInfoWindow/Help#2
wait for window IGroverWindows/PlantWindow
drag IGroverWindows/PlantWindow/corn to cell -39 3 to cell -37 3 to cell -37 4 to cell -39 4
tap Hud/Quest#3
tap QuestInfoWindow/Help#1
wait for pressable ShopContentWindow/m_post_office
tap ShopContentWindow/m_post_office/Buy
tap UnitManageWindow/Accept

# The second cottage is ready, and a citizen has a wish.
wait 8s
tap Hud/Quest#1
tap QuestInfoWindow/Help#1
wait for tutorial Citizen
follow until no tutorial
expect quest 19 finished
expect stock egg 1
tap Hud/Quest#1
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
tap Hud/Quest#1
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
expect quest 2 closed
expect quest 19 closed

skip 2m
tap Hud/Quest#1
tap QuestInfoWindow/Help#1
wait for unit m_post_office state 1
wait 3s
tap Hud/Quest#1
tap QuestInfoWindow/Help
wait for window IGroverWindows/HarvestWindow
wait for camera resting
drag IGroverWindows/HarvestWindow/Sickle to cell -39 3 to cell -37 3 to cell -37 4 to cell -39 4
wait for window ItemDemonstrateDialogWindow
leave

# A few more customers lead to the next level.
give xp 50
wait for pressable LevelUpWindow/Take
tap LevelUpWindow/Take

follow until taught Cows
expect level 4
expect unit p_cowshed not lifted
expect quest 5 open
wait 1s
picture end

# In the market, the first order that is ready is pointed out as well.
give wheat 20 egg 10 corn 20 bread 10
tap Hud/Places/Market
wait for text DialogWindow key dialog:35:1 within 5s
wait 0.5s
picture order
tap DialogWindow/Skip
tap MarketWindow/Sell
