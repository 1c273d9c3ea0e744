# Everywhere, a price that the player can't pay yet is red on cream, and turns green as soon as the coins are there.
# One in banknotes is yellow, whatever the player has: it leads to the bank.
start level 14
give exactly coins 30 bucks 0
tap Hud/Places/TradingPost
wait for window TradingPost/TradingPostWindow within 5s
wait 1.5s
tap TradingPostLocation/Alabama
wait 0.5s
expect sprite TradingPost/OrderViewWindow/Send button_cream
picture cart
give coins 100
expect sprite TradingPost/OrderViewWindow/Send button_green
tap TradingPost/OrderViewWindow/Close
leave

give exactly coins 30
look at unit s_nameplate
tap unit s_nameplate
expect sprite CityNameWindow/s_nameplate_stone/Buy button_cream
expect sprite CityNameWindow/s_nameplate_painted/Buy button_yellow
picture signs
tap CityNameWindow/s_nameplate_stone/Picture
expect sprite CityNameWindow/Take button_cream
picture sign
give coins 1000
expect sprite CityNameWindow/Take button_green
tap CityNameWindow/Close

give exactly coins 30
hold unit s_nameplate for 2s
tap UnitManageWindow/Designs
tap ChangeDesignWindow/s_nameplate_stone/Buy
expect sprite UniversalInformationWindow/Action button_cream
picture question
give coins 1000
expect sprite UniversalInformationWindow/Action button_green
