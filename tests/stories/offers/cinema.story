# The cinema gives each of its prizes for an advert, with a pause between two.
start level 12
place theatre
tap unit theatre#last
wait for pressable CinemaWindow/Watch
picture cinema
tap CinemaWindow/Watch
wait for visible Advert/Collect
tap Advert/Collect
wait for window RewardChestWindow
