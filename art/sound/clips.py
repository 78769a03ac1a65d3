"""Every clip of the game: its name, how loud it is heard, the volume the game plays it at, and who makes it."""
from dataclasses import dataclass
from functools import partial
from pathlib import Path
from typing import Callable

import camp_sounds as camp
import music
import ui_sounds as ui
from voice import speak

ASSETS = Path(__file__).resolve().parents[2] / "assets"

# Loudness in the player's ear, in LUFS: the average of the loop, the loudest moment of all else.
MUSIC = -27
MURMUR = -30  # comes in rows, from many throats at once, or under another sound
TOUCH = -28  # every button
ANSWER = -25  # something opens, closes, is picked up, speaks
EVENT = -23  # something is won or built
FANFARE = -19  # a chapter ends


@dataclass(frozen=True)
class Clip:
    name: str
    heard: float
    volume: float  # where the game varies it: the middle
    make: Callable
    loops: bool = False


def _family(name, numbers, heard, volume, make, digits=1):
    return [Clip(f"{name}{number:0{digits}}", heard, volume, make) for number in numbers]


def _voices(name, first, volume, lines, pace=1.0):
    """Clips of orcs who say `lines`: the words, then their pitch from start to end in hertz."""
    return [
        Clip(f"{name}{number}", ANSWER, volume, partial(speak, words, pitches, pace=pace))
        for number, (words, *pitches) in enumerate(lines, first)
    ]


SHOUTS = (
    ("hrah", 105, 120, 82),
    ("gur", 96, 84),
    ("hoh", 112, 92),
    ("iar", 90, 118, 86),
    ("mrah", 88, 108, 80),
    ("uhn", 104, 78),
    ("bro", 98, 110, 84),
    ("hagh", 116, 124, 88),
)
SURPRISES = (
    ("oh.oah", 100, 96, 150, 130),
    ("eh.boga", 110, 92, 120, 160),
    ("mh.narru", 92, 100, 150),
    ("ha.darum", 130, 100, 96, 140),
    ("uoh.goba", 90, 140, 104, 150),
    ("hm.ruga", 96, 96, 128, 165),
)
CHEERS = (
    ("broga.munda", 112, 130, 100, 118, 84),
    ("hada.gorruh", 128, 108, 122, 86),
    ("narguba.ho", 100, 120, 104, 138, 90),
    ("ruma.doh.doh", 108, 124, 98, 126, 88),
    ("gah.hoh.hoh.ho", 140, 124, 116, 106, 88),
)

CLIPS = [
    Clip("au.ui.click", TOUCH, 0.98, ui.peg),
    *(
        Clip(f"au.ui.upgrade_{number}", TOUCH, 0.98, partial(ui.rivet, note=note))
        for number, note in enumerate(("G5", "Bb5", "C6", "D6", "F6"), 1)
    ),
    Clip("au.ui.refused", TOUCH, 1, ui.refusal),
    Clip("au.ui.equipment_Select_1", TOUCH, 0.8, ui.buckle),
    Clip("au.ui.click_1", MURMUR, 0.5, ui.pawl),
    Clip("au.ui.043_Slam_Star", ANSWER, 0.5, ui.medal),
    Clip("au.ui.052_Star_Click", ANSWER, 0.6, ui.spark),
    Clip("au.ui.points_ticker_bonus_score_reward_single_01", ANSWER, 0.5, ui.tally),
    Clip("au.ui.paper_Menu_Open_1", ANSWER, 1, partial(ui.parchment, opening=True)),
    Clip("au.ui.paper_Menu_Close_1", ANSWER, 1, partial(ui.parchment, opening=False)),
    # Named the wrong way round: "Close" is played when a panel opens, "Open" when it closes.
    Clip("au.ui.magic_Menu_Close_3", ANSWER, 0.5, partial(ui.curtain, opening=True)),
    Clip("au.ui.magic_Menu_Open_2", ANSWER, 0.6, partial(ui.curtain, opening=False)),
    Clip("au.sound.buildingSawmill_3", MURMUR, 0.26, camp.anvil),
    Clip("au.sound.buildingMine_3", MURMUR, 0.36, camp.furnace),
    Clip("au.sound.buildingQuarry_4", EVENT, 0.5, camp.quarry),
    Clip("au.ui.War_UI_Drum_Movement_Bombed_Out_Hits_3", EVENT, 1, ui.spoils),
    Clip("au.ui.War_UI_Drum_Movement_Bombed_Out_Hits_4", EVENT, 0.7, ui.learned),
    Clip("au.0026_slam8", FANFARE, 1, ui.gate),
    Clip("au.MS_Theme_Chamber_100_Gm_Forgotten_CT", FANFARE, 2.5, music.march),
    *_family("au.ui.coin_bag_ring_gemstone_item_", range(1, 6), ANSWER, 2.5, ui.coins, digits=2),
    *_voices("au.ui.Orc_attack_", 1, 0.4, SHOUTS, pace=0.85),
    *_voices("au.ui.OrcConfused", 16, 0.7, SURPRISES),
    *_voices("au.ui.OrcGibberish", 19, 0.7, CHEERS),
    *_family("au.uimetal.metal_small_movement_", range(1, 19), ANSWER, 1, ui.trinket, digits=2),
    # The C of these three is the Cyrillic letter Es (U+0421).
    Clip("au.sound.\u0421onstruction_1", ANSWER, 0.4, partial(camp.carpentry, blows=(0, 0.22, 0.44, 0.8, 1.02))),
    Clip("au.sound.\u0421onstruction_2", ANSWER, 0.4, partial(camp.carpentry, blows=(0, 0.3, 0.45, 0.6, 1.0))),
    Clip("au.sound.\u0421onstruction_3", ANSWER, 0.4, partial(camp.carpentry, blows=(0, 0.18, 0.6, 0.78, 1.1))),
    Clip("au.music.forest", MUSIC, 0.5, music.forest, loops=True),
    # Played by objects of the scenes, not by the interface.
    *_family("au.camp.pick_", range(1, 4), MURMUR, 0.4, camp.pick),
    *_family("au.camp.rock_", range(1, 5), MURMUR, 0.5, camp.rock),
    *_family("au.camp.orb_", range(1, 4), ANSWER, 1, camp.orb),
    Clip("au.chest.hit", EVENT, 0.75, camp.chest_lands),
    Clip("au.chest.open", EVENT, 1, camp.chest_opens),
    Clip("au.chest.close", EVENT, 1, camp.chest_closes),
    Clip("au.chest.card", ANSWER, 0.9, camp.card),
]
