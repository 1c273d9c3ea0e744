# A save from a smaller balance: its lists grow, and the cart to a village that is gone comes home empty.
start level 16
demolish trading_post
record '{"Id": "trading_post", "X": -42, "Y": 5, "State": 2, "BehaviourData": {"2": {"TradingPost": {
  "Carts": [{"Index": 0, "Bought": true}], "States": [{"Index": 0, "Bought": true}],
  "Orders": [{"State": 2, "CreateAt": 5, "Destination": "Atlantis", "RewardItems": {"log": 2}}]}}}}'
restart
expect cart 0 back
expect record '{"Id": "trading_post", "BehaviourData": {"2": {"TradingPost": {"Orders": [
  {"Id": 0, "Hold": 0, "CreateAt": 0, "IsAdsOrder": false, "State": 3, "Destination": "Atlantis", "CartNumber": 0,
  "RewardItems": {}, "Bought": false, "BoostedType": 0},
  {"Id": 0, "Hold": 0, "CreateAt": 0, "IsAdsOrder": false, "State": 1, "Destination": null, "CartNumber": 1,
  "RewardItems": null, "Bought": false, "BoostedType": 0}]}}}}'
give coins 5000
tap Hud/Places/TradingPost
wait for window TradingPost/TradingPostWindow within 5s
expect visible "Cart To Buy"
tap "Cart 0"
tap TradingPost/TradingPostUnloadWindow/Done
expect cart 0 free
pinch 0.3
wait 1s
tap TradingPostLocation/Texas
tap TradingPost/BuyItemWindow/Buy
tap TradingPostLocation/Texas
tap TradingPost/OrderViewWindow/Send
expect cart 0 away
