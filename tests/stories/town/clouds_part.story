# Nobody stays behind closed clouds: where nothing can open behind them, they part, and the player is in the town.
start level 20
allow "can't be made"
redefine Windows/Minigame2048/Minigame2048Window '{}'
look at unit s_river_station
tap unit s_river_station
wait for window TransitionWindows/CurtainCloudsWindow
wait for no window within 5s
wait for pressable Hud/OpenWarehouse within 5s

redefine Windows/TradingPost/TradingPostWindow '{}'
tap Hud/Places/TradingPost
wait for window TransitionWindows/CurtainCloudsWindow
wait for overview within 10s
wait for pressable Hud/OpenWarehouse within 5s
