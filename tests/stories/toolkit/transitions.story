# What covers the screen covers all of it, and gives it back.
start
queue open TransitionWindows/CurtainCloudsWindow
wait 0.8s
picture curtain-coming
wait for no commands
expect no pressable Hud/OpenWarehouse
picture curtain
close TransitionWindows/CurtainCloudsWindow

open TransitionWindows/CloudsWindow
picture clouds
queue close TransitionWindows/CloudsWindow
wait 0.5s
expect no visible LeftForward
picture clouds-parting
wait for no commands
open TransitionWindows/FadeCloudsWindow
picture fade-clouds
close TransitionWindows/FadeCloudsWindow
queue open TransitionWindows/BlackFadeWindow
wait 0.15s
picture black-coming
wait for no commands
expect no pressable Hud/OpenWarehouse
close TransitionWindows/BlackFadeWindow


# A film that was broken off begins at its start again.
open OpeningVideoWindow
wait for text Subtitle key opening:building
back
open OpeningVideoWindow
wait 2s
expect text Subtitle key opening:valley
picture film-valley
wait 4.5s
picture film-building
wait 3s
expect text Subtitle key opening:welcome
picture film-welcome
wait for no window within 5s
wait for pressable Hud/OpenWarehouse
