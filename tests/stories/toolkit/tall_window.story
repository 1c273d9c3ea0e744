# In a window as high as half a large screen, a picture behind everything is high enough, and all keeps its place on it.
screen 960 1080
only renovationevents
date 2027-03-08T09:00
start level 14 with events
leave

# Dusk falls on the whole room, so a tap anywhere lights the lamp.
renovate till 4
give renovation_points 300
tap Hud/Renovation
wait for pressable Step4/Button within 20s
tap Step4/Button
wait 1s
drag Step4/lamp to Step4/Circle
wait 1s
tap Choice/Select
wait for visible Lighting/Start
wait 1s
picture dusk
tap pixel 480 1050
wait for visible Lighting/Continue
tap pixel 480 30
wait for no visible Lighting/Continue
leave

open MuseumWindow
wait 1s
picture museum
leave
open Bank/MainBankWindow
wait 1s
picture bank
