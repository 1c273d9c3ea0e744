# Each help shows the pages of its entry, and only those.
start
open Help/HelpWindow Key=challenge
picture challenge
tap Close
open Help/HelpWindow Key=decorStock
expect count Pages/Scene 1
picture storage
back
open Help/HelpWindow Key=p_cowshed
expect sprite Recipe/Feed cow_feed
expect sprite Recipe/Good milk
expect no visible Recipe/OtherFeed
picture paddock
back
open Help/HelpWindow Key=p_power_plant
expect text Recipe/Feed "+1"
expect text Recipe/OtherFeed key citizenorderwindow:or
expect text OtherFeedWorth "+2"
picture machine
back

allow "Help for key nothing not found!"
open Help/HelpWindow Key=nothing
expect count Pages/Scene 0
back

# A page that is no page ends the help there, and the window still opens.
redefine Help/StagesPage '{}'
open Help/HelpWindow Key=challenge
expect count Pages/Scene 1
back

open Help/TutorialHelpWindow Key=fields
picture tutorial
tap GotIt
expect no window

open Help/PaginatedHelpWindow Key=unit_stock_temp
expect text Sheets key help:unit_stock_temp:1
picture first-page
tap Carousel/Next
expect text Sheets key help:unit_stock_temp:2
picture second-page
wheel 1
expect text Sheets key help:unit_stock_temp:1
wheel -1
expect text Sheets key help:unit_stock_temp:2
tap Close

open Help/BumpHelpWindow Key=rating
wait 1s
expect visible Arrows/FirstArrow
expect no visible Arrows/SecondArrow
picture bump
tap at 500 360
expect no window

open Help/TrailPassHelpWindow Key=renovation
picture trail-pass
