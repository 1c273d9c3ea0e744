# A great building that is not open yet shows itself and its level; a small one only says the level.
start level 3
look at unit s_delivery
tap unit s_delivery
expect text NotAvailableUnitWindow/Title key ut:ttl:s_delivery
expect text NotAvailableUnitWindow/Level "5"
picture depot
tap NotAvailableUnitWindow/Ok

look at unit s_laboratory
tap unit s_laboratory
expect text NotAvailableUnitWindow/Title key ut:ttl:s_laboratory
picture laboratory
tap NotAvailableUnitWindow/Ok

look at unit trading_post
tap unit trading_post
expect text NotAvailableUnitWindow/Title key ut:ttl:trading_post
tap NotAvailableUnitWindow/Ok
look at unit s_port
tap unit s_port
expect text NotAvailableUnitWindow/Title key ut:ttl:s_port
tap NotAvailableUnitWindow/Ok
look at unit museum
tap unit museum
expect text NotAvailableUnitWindow/Title key ut:ttl:museum
tap NotAvailableUnitWindow/Ok
look at unit theatre
tap unit theatre
expect text NotAvailableUnitWindow/Title key ut:ttl:theatre
tap NotAvailableUnitWindow/Ok
look at unit s_mall
tap unit s_mall
expect text NotAvailableUnitWindow/Title key ut:ttl:s_mall
tap NotAvailableUnitWindow/Ok
look at unit s_river_station
tap unit s_river_station
expect text NotAvailableUnitWindow/Title key ut:ttl:s_river_station
tap NotAvailableUnitWindow/Ok

look at unit mine
tap unit mine
expect no window
expect text DefaultFlyText contains "13"

# What was said leaves when a window comes.
tap Hud/Settings briefly
expect no visible DefaultFlyText
