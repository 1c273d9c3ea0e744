# The gold track is sold once, whatever becomes of the payment.
only trailpass
date 2027-01-04T12:00
start level 12 with events
wait for window BattlePass/Valley/BattlePassMainAnnounceWindow
tap Window/Close
season points 400
tap Hud/TrailPass
tap Offer/Buy
wait for window BattlePass/Valley/BattlePassAnnounceWindow
picture offer

tap Window/Buy
tap TestStore/Cancel
expect window BattlePass/Valley/BattlePassAnnounceWindow
expect no season bought
tap Window/Buy
tap TestStore/Decline
wait for window MessageWindow
picture declined
tap MessageWindow/Close

# Buying something else gives no pass.
mark
tap Window/Close
purchase bucks_1
tap TestStore/Pay
expect no season bought
leave

# The game ends before the payment is delivered.
tap Hud/TrailPass
tap Offer/Buy
store stalls
tap Window/Buy
tap TestStore/Pay
expect visible BattlePass/Valley/BattlePassAnnounceWindow/PurchaseBlocker/Cover
expect no season bought
kill
start
wait for season bought
wait for payments 0
mark
tap Hud/TrailPass
expect visible Bought
tap RewardsTab
picture gold
tap Level4/Gold/Collect
wait for stock bucks +25
expect stock bucks +25

# What the player has cannot be paid again.
leave
purchase battlepass_product
expect refusal ProductUnavailable
