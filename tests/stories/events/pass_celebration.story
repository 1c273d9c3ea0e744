# The purchase is celebrated, and the player is back in the pass's window.
only trailpass
date 2027-01-04T12:00
start level 12 with events
wait for window BattlePass/Valley/BattlePassMainAnnounceWindow
tap More
tap AdvantagesTab
tap Advantage1/Buy
mark
tap Window/Buy
tap TestStore/Pay
wait for window BattlePass/BattlePassPurchaseWindow
wait for pressable Enjoy
picture bought
expect stock bucks +0
tap Enjoy
wait for pressable AdvantagesTab
expect season bought
expect visible Advantage1/Waiting
expect no visible Offer
picture advantages
tap RewardsTab
tap Ticket
picture thanks
