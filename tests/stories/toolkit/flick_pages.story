# Pages turn by a swipe, by their arrows and by their dots, round and round.
start
open Samples/Pages
expect visible Carousel/Bakery
expect visible Barrow
picture first_page
flick Carousel/Bakery by -200 0
expect visible Carousel/Barn
expect no visible Carousel/Bakery
picture second_page
drag Carousel/Barn by -60 0
expect visible Carousel/Barn
tap Carousel/Dot2
expect visible Carousel/Dairy
tap Carousel/Next
expect visible Carousel/Bakery
drag Carousel/Bakery by 200 0
expect visible Carousel/Dairy
