# A complete collection counts once for a quest, and is announced once: taking its reward is neither.
start level 12
place museum
quest 44
give old_violin 1 old_drum 1 old_guitar 1 old_bell 1 old_songbook 1
expect mission 441 1
wait for text Hud/Toast key toast:7 within 3s
wait for no visible Hud/Toast
look at unit museum#last
tap unit museum#last
tap MuseumWindow/Collection/Collect
wait for window RewardChestWindow
leave
expect collection band rewards 1
expect mission 441 1
wait 2s
expect no visible Hud/Toast

# Like pieces that a killed game still owed come in one gain, and each is a find.
player ann
start level 12
place museum
quest 40
reward pieces old_violin 3
kill
start
wait 1s
expect mission 402 3
