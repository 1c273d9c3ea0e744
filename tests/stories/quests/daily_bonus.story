# The bonus comes once a day: at midnight, after a missed day and a kill. Five days lead on to the regular calendar.
start level 5 with triggers
wait 2s
expect no window
skip 12h
wait for window DailyBonus/DailyBonusLiteWindow within 5s
wait 0.5s
picture first
tap DailyBonus/DailyBonusLiteWindow/Day2
expect calendar first 0
tap DailyBonus/DailyBonusLiteWindow/Day1 briefly
expect stock coins +100
kill
start
wait 3s
expect no window
expect stock coins +100

# A missed day costs nothing, and closing the window takes the present too.
quit
skip 2d
start
wait for window DailyBonus/DailyBonusLiteWindow within 5s
tap DailyBonus/DailyBonusLiteWindow/Close
expect calendar first 2
expect stock bucks +3
leave
wait 3s
expect no window

# It waits for the end of a tutorial, and comes at midnight in the open window.
tutorial
skip 1d
wait 2s
expect no window
tutorial over
wait for window DailyBonus/DailyBonusLiteWindow within 5s
wait 0.3s
picture two_things
tap DailyBonus/DailyBonusLiteWindow/Day3
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for no window RewardChestWindow
expect visible DailyBonus/DailyBonusLiteWindow/Day4/Timer
skip 1d
tap DailyBonus/DailyBonusLiteWindow/Day4
expect calendar first 4
leave
wait 3s
expect no window

# The chest gives what the window has shown of it.
skip 1d
expect sprite DailyBonus/DailyBonusLiteWindow/SecondIcon glass
tap DailyBonus/DailyBonusLiteWindow/Day5
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for stock glass +1
wait for window DailyBonus/DailyBonusWindow within 10s
expect calendar regular 0
expect visible DailyBonus/DailyBonusWindow/Day1/Timer
leave
expect calendar regular 0

# What may hold any material or tool stays wrapped until it is opened.
calendar regular 2
skip 1d
wait for window DailyBonus/DailyBonusWindow within 5s
expect visible DailyBonus/DailyBonusWindow/Day3/Default
leave
calendar regular 7
skip 1d
wait for window DailyBonus/DailyBonusWindow within 5s
expect visible DailyBonus/DailyBonusWindow/Day8/Default
leave

# So do goods. They are three at least, also for a small town.
calendar regular 1
skip 1d
wait for window DailyBonus/DailyBonusWindow within 5s
expect visible DailyBonus/DailyBonusWindow/Day2/Default
tap DailyBonus/DailyBonusWindow/Day2
wait for pressable RewardChestWindow/Collect
expect count RewardChestWindow/Rewards/Count 3
picture goods
leave

calendar regular 9
skip 1d
wait for window DailyBonus/DailyBonusWindow within 5s
wait 0.5s
picture golden
tap DailyBonus/DailyBonusWindow/Day10
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for no window RewardChestWindow
expect visible DailyBonus/DailyBonusWindow/Chest2/Check
wait 2s
picture waiting
leave

# The last day's window is still open at midnight. The next calendar follows it.
calendar regular 14
skip 1d
tap DailyBonus/DailyBonusWindow/Day15
wait for pressable RewardChestWindow/Collect
tap RewardChestWindow/Collect
wait for no window RewardChestWindow
skip 1d
tap DailyBonus/DailyBonusWindow/Close
wait for window DailyBonus/DailyBonusWindow within 5s
expect calendar regular 0
leave

# Four weeks in the background count as an absence, once.
pause 29d
wait for window DailyBonus/DailyBonusLiteWindow within 5s
expect calendar return 0
expect text DailyBonus/DailyBonusLiteWindow/Message key dailybonus:return_description
tap DailyBonus/DailyBonusLiteWindow/Day1 briefly
kill
skip 1d
start
wait for window DailyBonus/DailyBonusLiteWindow within 5s
expect calendar return 1
