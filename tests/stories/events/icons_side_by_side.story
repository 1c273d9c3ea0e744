# Each icon beside the map has a picture of its own, which stands out from its disc.
date 2027-01-12T10:00
start level 14 with events and offers
greetings 9
expect sprite Hud/Rating fair_ribbon
wait for sprite Hud gift_ladder within 30s
picture fair
quit

date 2027-02-17T10:00
start
greetings 9
expect sprite Hud/QuestEvent lantern_spark
expect sprite Hud/QuestEvent hud_round_night
picture lanterns
