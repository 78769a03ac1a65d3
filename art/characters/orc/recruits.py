"""The chiefs of the older kind, 40 men and 39 women. Nobody has thought them out one by one: wheels of different
lengths turn through hats, beards and clothes, so that no two of them look alike."""
from random import Random

from .chiefs import ATTITUDES, BACKDROPS, BLUE, GINGER, GREEN, GREY, MUSTARD, OLD, PLUM, RED, SANDY, SHE, TEAL, \
    WHITE, chief
from .palette import SKINS

CLOTHES = [("suspenders", "shirt"), ("coat_collar gold_chain", "coat"), ("pack_straps", "singlet"),
           ("apron", "shirt"), ("scarf", "vest"), ("fur_collar", "coat"), ("tooth_necklace", "singlet")]
SHIRTS = ["#E6D6AE", "#5F7C8C", "#8E4B5A", "#C9B27E", "#7A5C44"]
CLOTHS = [RED, TEAL, BLUE, PLUM, GREEN, MUSTARD]
HAIR = [{}, GINGER, WHITE, SANDY, GREY]

HIS_HATS = ["flat_cap", "miner_helmet", "topknot", "bandana", "top_hat", "mohawk", "straw_hat", "hood", "headband",
            "fur_hat", "goggles"]
HIS_BEARDS = ["full_beard", "moustache", "", "chin_beard", "sideburns", "moustache chin_beard"]
HER_HATS = ["bun", "braids bandana", "mane", "braids straw_hat", "bun headband", "braids", "hood", "mane headband",
            "braids miner_helmet", "bun goggles", "braids flat_cap"]
HER_JEWELS = ["earring", "", "monocle", "nose_ring", "earring nose_ring", "eyepatch"]


def recruit(number, is_male):
    def turn(wheel, offset=0):
        wheel = list(wheel)
        return wheel[(number + offset + 3 * is_male) % len(wheel)]

    luck = Random(2 * number + is_male)
    hair = turn(HAIR, number // 5)
    face = {"frown": round(luck.uniform(-0.8, 0.8), 1), "nose": round(luck.uniform(0.85, 1.3), 2),
            "ears": round(luck.uniform(0.9, 1.3), 2), "tusks": round(luck.uniform(0.85, 1.2), 2)}
    build = {"belly": round(luck.uniform(0, 1), 1), "shoulders": round(luck.uniform(0.95, 1.2), 2)}
    if not is_male:
        face.update(SHE)
        build["shoulders"] = 0.92
    elif hair in (WHITE, GREY):
        face.update(OLD)
    wear, top = turn(CLOTHES, number // 7)
    head = f"{turn(HIS_HATS)} {turn(HIS_BEARDS)}" if is_male else f"{turn(HER_HATS)} {turn(HER_JEWELS)}"
    return chief(turn(BACKDROPS, 3), turn(ATTITUDES, number // 6), turn(SKINS, number // 9), head, wear, top,
                 build=build, face=face, shirt=turn(SHIRTS), **turn(CLOTHS, number // 6), **hair)


RECRUITS = {f"a{sex}{number:02d}": recruit(number, sex == "male")
            for sex, count in (("male", 40), ("female", 39)) for number in range(1, count + 1)}
