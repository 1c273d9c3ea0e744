# A farm's animals come with the opening of its gift box.
start level 3
place p_coop state 0
skip 1d
look at unit p_coop#last
wait 2s
expect no shows p_coop#last hen_sleep
tap unit p_coop#last
wait for shows p_coop#last hen_sleep within 5s
wait 2s
picture unpacked
leave

# The farmer shortens the time of what is fed after he has come, and of nothing else.
give exactly chicken_feed 3
look at unit p_coop
tap unit p_coop
drag Feeds/chicken_feed to DropArea
wait 2s
leave
reward farmer_item 1
wait 3s
tap unit p_coop
drag Feeds/chicken_feed to DropArea
wait 2s
skip 95s
wait for visible Slot1/Check within 2s
expect no visible Slot0/Check
