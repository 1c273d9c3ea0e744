"""The short sounds, each with the level of its peak in decibels."""
from midi import Note, Voice, pitch

BEATS_PER_MINUTE = 120
MARIMBA, BELLS, PLUCKED, HARP = Voice(12), Voice(9), Voice(45), Voice(46)
TRUMPET, DRUMS = Voice(56, reverb=80), Voice(None, reverb=20)
TROMBONE, TUBA = Voice(57, reverb=90), Voice(58, reverb=90)
XYLOPHONE, BASSOON, CELESTA = Voice(13, reverb=60), Voice(70, reverb=60), Voice(8, reverb=100)


def phrase(voice, text):
    """Words of NOTE,BEAT,LENGTH,VELOCITY."""
    words = (word.split(",") for word in text.split())
    return [Note(voice, float(beat) + 0.05, float(length), pitch(name), int(velocity))
            for name, beat, length, velocity in words]


PLAYED = {
    "click": (-9, phrase(Voice(12, reverb=10), "C5,0,.1,70")),
    "open": (-8, phrase(MARIMBA, "G4,0,.2,70 C5,.12,.3,80")),
    "close": (-9, phrase(MARIMBA, "C5,0,.2,70 G4,.12,.3,70")),
    "error": (-6, phrase(MARIMBA, "E3,0,.2,90 C3,.25,.4,90")),
    "done": (-7, phrase(MARIMBA, "C5,0,.2,85 E5,.2,.2,85 G5,.4,.2,90 C6,.6,.8,100")),
    "coin": (-6, phrase(BELLS, "G6,0,.1,90 C7,.14,.8,100")),
    "gem": (-8, phrase(BELLS, "E6,0,.2,80 G6,.1,.2,85 C7,.2,.2,90 E7,.3,1,95")),
    "sell": (-8.5, phrase(BELLS, "G6,0,.1,80 C7,.1,.1,90 G6,.2,.1,80 E7,.3,.8,100")),
    "harvest": (-6, phrase(PLUCKED, "C5,0,.1,90 E5,.1,.1,90 G5,.2,.2,100")),
    "collect": (-5, phrase(HARP, "C5,0,.4,80 E5,.08,.4,80 G5,.16,.4,85 C6,.24,.8,95")),
    # On the drum kit, E5 and F5 are the wood blocks.
    "build": (-5, phrase(DRUMS, "E5,0,.2,110 E5,.4,.2,95 F5,.8,.2,115")),
    "level": (-4, phrase(TRUMPET, "G4,0,.2,90 C5,.25,.2,95 E5,.5,.2,100 G5,.75,.45,105 E5,1.25,.2,95 "
                                   "G5,1.5,1.6,112 C5,1.5,1.6,90 E5,1.5,1.6,90")),
    # On tiptoe through the dark, a stumble, and what was behind the door only giggles.
    "halloween": (-6, phrase(BASSOON, "A2,0,.3,90 E3,.5,.3,84 A2,1,.3,90 D#3,1.5,.3,92 E3,2,.3,84 G#2,2.5,.3,90 A2,3,1,98")
                      + phrase(PLUCKED, "C4,.5,.2,80 C4,1.5,.2,84 B3,2.5,.2,80 E4,3,.4,90 A4,3,.4,90")
                      + phrase(XYLOPHONE, "A5,0,.2,84 C6,.5,.2,84 B5,.75,.2,76 A5,1,.2,84 D#6,1.5,.3,94 E6,2,.2,88 "
                                          "G#5,2.5,.2,84 A5,3,.3,92")
                      + phrase(CELESTA, "E6,3.5,.15,70 A6,3.7,.15,74 E6,3.9,.15,70 C7,4.1,.8,80")),
    "applause": (-12, phrase(Voice(126, reverb=70), "C5,0,4.5,70")),
    "ship": (-8, phrase(TUBA, "F2,0,2.6,100") + phrase(TROMBONE, "C3,0.05,2.5,84 F3,0.05,2.5,70")),
}

# Made by sox alone, from these effects.
SYNTHESIZED = {
    "swish": (-9, "synth 0.28 pinknoise bandpass 1800 1.2q fade q 0.12 0.28 0.14"),
    "pop": (-9, "synth 0.09 sine 380:900 fade t 0.004 0.09 0.05"),
    "horn": (-12, "synth 0.28 square 392 synth 0.28 square mix 494 gain -8 lowpass 2400 highpass 250 "
                  "fade t 0.015 0.28 0.05"),
    "splash": (-12, "synth 0.7 whitenoise lowpass 2600 highpass 350 fade q 0.02 0.7 0.6"),
    "steam": (-14, "synth 0.9 whitenoise gain -6 highpass 2600 lowpass 9000 fade q 0.02 0.9 0.75"),
    "belt": (-9, "synth 0.9 brownnoise lowpass 1600 highpass 120 tremolo 13 75 fade q 0.12 0.9 0.3"),
    "truck": (-5, "synth 1.5 brownnoise synth 1.5 sawtooth mix 62:38 gain -14 lowpass 1100 highpass 70 "
                  "tremolo 24 45 fade q 0.2 1.5 0.5"),
    "shovel": (-12, "synth 0.34 pinknoise bandpass 1500 1.4q tremolo 31 60 fade q 0.03 0.34 0.2"),
    "pick": (-7, "synth 0.35 sine 2350 synth 0.35 sine mix 3720 synth 0.35 triangle mix 1310 "
                  "fade l 0.001 0.35 0.34"),
    "blast": (-6, "synth 1.6 brownnoise synth 1.6 sine mix 95:28 overdrive 12 gain -9 lowpass 2600 "
                  "fade l 0.002 1.6 1.55"),
    # An animal is a buzzing tone whose overtones are raised where those of the real voice are.
    "cow": (-9, "synth 1.35 sawtooth 112 gain -18 bend 0.05,420,0.4 0.25,-560,0.6 equalizer 330 1.2q 14 "
                "equalizer 780 2q 9 lowpass 1100 lowpass 2400 highpass 90 fade q 0.14 1.35 0.4"),
    "sheep": (-10, "synth 0.85 sawtooth 245:205 tremolo 9.5 65 gain -22 equalizer 750 2q 12 "
                   "equalizer 1500 3q 10 equalizer 2700 3q 9 lowpass 3200 highpass 220 fade q 0.03 0.85 0.25"),
    "hen": (-11, "synth 0.085 sawtooth 640:400 gain -22 equalizer 950 2q 12 equalizer 2100 2q 6 "
                 "lowpass 3200 highpass 300 fade q 0.008 0.085 0.05 pad 0 0.13 repeat 3"),
    "bees": (-10, "synth 1.3 sawtooth 208:226 synth 1.3 sawtooth mix 219:212 gain -12 tremolo 11 30 "
                  "lowpass 1600 highpass 180 fade q 0.3 1.3 0.5"),
}
