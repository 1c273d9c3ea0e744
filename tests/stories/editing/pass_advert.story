# The design window offers the pass only while the player can buy it.
only trailpass
start level 7 with events
place d_pavilion
look at unit d_pavilion
hold unit d_pavilion for 2s
tap UnitManageWindow/Designs
wait for window ChangeDesignWindow
expect no visible ChangeDesignWindow/BuyPass

player ann
start level 12 with events
wait for window BattlePass/Valley/BattlePassMainAnnounceWindow
tap Window/Close
place d_pavilion
look at unit d_pavilion
look at unit d_pavilion
hold unit d_pavilion for 2s
tap UnitManageWindow/Designs
wait for pressable ChangeDesignWindow/BuyPass
picture advert
tap ChangeDesignWindow/BuyPass
wait for window BattlePass/Valley/BattlePassAnnounceWindow
tap Window/Buy
tap TestStore/Pay
wait for pressable Enjoy
tap Enjoy
wait for window ChangeDesignWindow
expect no visible ChangeDesignWindow/BuyPass
