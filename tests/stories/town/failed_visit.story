# A neighbour's town cannot be read. The player is told so at home, and can still go elsewhere.
player ann
start
introduce ann
damage

player first
start
allow "The location did not load"
visit ann
expect town home
expect standing s_city_hall 1
expect text MessageWindow key location:failed:message
picture told
tap MessageWindow/location:failed:button
expect no window
visit bot
expect town bot
