# Each switch shows and changes whether its object is on; one without an object keeps a state of its own.
start level 7
show Samples/Switches
expect count Panel/SwitchButton 3
expect visible Clouds
expect no visible Draft
picture on
tap Panel/SwitchButton#1
expect no visible Clouds/HighCloud
tap Panel/SwitchButton#3
picture off
tap Panel/SwitchButton#1
expect visible Clouds/HighCloud
