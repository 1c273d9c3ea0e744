# The lessons of the wheel and the cinema end well, at whatever step the game is killed.
start level 12 with tutorial
leave
demolish lucky_shot
demolish theatre
place lucky_shot
place theatre
manner killing
tutorial Wheel briefly
follow until taught Wheel
leave
tutorial Cinema briefly
follow until taught Cinema
