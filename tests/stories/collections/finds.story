# Pieces that turn up by the way: here with new land. A game that ends first owes nothing.
start level 12
happen game_zone_opened
happen game_zone_opened
wait for window RewardChestWindow
picture find
leave
wait for collection band pieces >=1 within 10s

player ann
start level 12
happen game_zone_opened
happen game_zone_opened
wait for window RewardChestWindow
kill
start
expect collection band pieces >=1
