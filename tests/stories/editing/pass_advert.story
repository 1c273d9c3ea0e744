# The design window offers the pass only while the player can buy it.
start level 12
season level 13
place d_pavilion
hold unit d_pavilion for 2s
tap UnitManageWindow/Designs
wait for window ChangeDesignWindow
expect no visible ChangeDesignWindow/BuyPass
back
restart

season level 12
look at unit d_pavilion
hold unit d_pavilion for 2s
tap UnitManageWindow/Designs
wait for pressable ChangeDesignWindow/BuyPass
picture advert
allow "BattlePass/MainSeason/BattlePassAnnounceWindow"
tap ChangeDesignWindow/BuyPass
expect visible ChangeDesignWindow/BuyPass
subscribe
expect no visible ChangeDesignWindow/BuyPass
