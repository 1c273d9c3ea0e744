# The window for new land leads to what it lacks: coins, homes and tools.
start level 5
give exactly coins 10 bucks 60
look at -21 3
tap cell -21 3
tap Coins/More
expect window Bank/MainBankWindow
expect no window ExpansionZone/ExpansionZoneWindow
leave
look at -21 3
tap cell -21 3
tap Citizens/More
wait for window ShopContentWindow
leave
look at -21 3
tap cell -21 3
mark
tap Rows/Buy#1
expect stock axe +1
expect stock bucks -7
expect text BuyAll key buy_all
picture lacks
tap Rows/Cell#2
picture about_saw
tap Rows/Search#1
wait for no window ExpansionZone/ExpansionZoneWindow
wait 2s
picture where_saws_are
quit

# A view may give an element more room beside a single price.
player writer
start level 12
redefine Windows/ExpansionZone/WideWindow '{ "use": "Windows/ExpansionZone/ExpansionZoneWindow",
  "ExpansionZoneWindowController": { "_overrideInstruct": [ { "firstElement": "Coins", "preferedWidthDefault": 20 } ] } }'
open ExpansionZone/WideWindow RequireCitizens=9 CostData='[{"Key": "coins", "Value": 90}]'
expect apart Coins/Cell Citizens/Cell
picture single_price
back
open ExpansionZone/WideWindow CostData='[{"Key": "coins", "Value": 90}, {"Key": "axe", "Value": 1}]'
expect no apart Coins/Cell Rows/Cell#2
