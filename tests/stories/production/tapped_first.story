# Whoever first taps a seed, a recipe, feed or a tool reads its card, and can drag the thing at once. The card lies over none.
start level 16
give chicken_feed 2 shovel 1 wheat 20 bucks 100

tap unit field
drag Sickle to unit field
wait 3s
mark
tap unit field
wait 1s
tap Seeds/wheat twice after 0.5s to unit field
expect shows field wheat_st1
leave

look at unit c_bakery
tap unit c_bakery
mark
tap Recipes/bread twice after 0.5s to DropArea
expect stock wheat -2
# Two quick taps, the second of which becomes a drag, do, too.
tap Recipes/bread twice after 0.1s to DropArea
expect stock wheat -4
leave

look at unit p_coop
tap unit p_coop
tap Feeds/chicken_feed twice after 1.5s to DropArea
expect stock chicken_feed -1
leave

look at unit mine
tap unit mine
tap Tools/1 twice after 0.5s to DropArea
expect stock shovel -1
leave

invent hen_house like p_coop with StoryStalls for FeedAnimals
place hen_house
look at unit hen_house
tap unit hen_house
tap Feeding/AnimalFeedingWindow/Feed twice after 0.5s to FeedingSlot_0
expect stock chicken_feed <-1
