# Coins that are sold or given daily are worth as many orders at a high level as at a low one.
start level 8
tap Hud/BuyCoins
wait 1s
expect text Bank/MainBankWindow/coins_1 "1 000"
quit

player rich
start level 25
tap Hud/BuyCoins
wait 1s
picture bank
expect text Bank/MainBankWindow/coins_1 "2 800"
mark
tap Bank/MainBankWindow/coins_1/Buy
tap TestStore/Pay
wait for stock coins +2800
leave

# The card of a daily task shows what it pays, and it pays that.
tap Hud/DailyTasks
tap DailyTasksWindow/Close
tasks 1 4 5
count field_gathered wheat 20
tap Hud/DailyTasks
wait 1s
picture tasks
expect text DailyTasksWindow/Task1 "250"
mark
tap DailyTasksWindow/Task1/Collect
expect stock coins +250
leave

# So do the chips of the river game.
look at unit s_river_station
tap unit s_river_station
wait for window Minigame2048/Minigame2048Window within 10s
wait for no window TransitionWindows/CurtainCloudsWindow within 10s
picture river
expect text Minigame2048/Minigame2048Window "2 700"
