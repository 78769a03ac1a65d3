"""How the light falls in each look of the camp: linear colours that multiply the albedo.

The backdrop shines too: what the game's scenes call sky is `sky` + `fog`, their horizon is `horizon` + half of `fog`.

Axes here and in the drawing space of the camp: x right, y away from the camera, z up.
"""

LIGHT = {
    "green": dict(sun=(2.60, 1.62, 0.78), fill=(0.05, 0.07, 0.15), sky=(0.26, 0.34, 0.54), horizon=(0.23, 0.24, 0.41),
                  ground=(0.20, 0.15, 0.17), fog=(0.36, 0.49, 0.54), fogStart=272, fogEnd=395),
    "desert": dict(sun=(2.45, 1.62, 0.84), fill=(0.06, 0.07, 0.15), sky=(0.27, 0.32, 0.52), horizon=(0.26, 0.24, 0.39),
                   ground=(0.28, 0.18, 0.15), fog=(0.74, 0.53, 0.40), fogStart=268, fogEnd=400),
    "rocks": dict(sun=(2.60, 1.58, 0.78), fill=(0.06, 0.07, 0.16), sky=(0.27, 0.31, 0.54), horizon=(0.27, 0.23, 0.39),
                  ground=(0.29, 0.16, 0.14), fog=(0.70, 0.49, 0.42), fogStart=268, fogEnd=400),
    "cliffs": dict(sun=(2.55, 1.52, 0.80), fill=(0.06, 0.07, 0.18), sky=(0.27, 0.30, 0.57), horizon=(0.26, 0.22, 0.42),
                   ground=(0.24, 0.13, 0.17), fog=(0.50, 0.31, 0.42), fogStart=266, fogEnd=400),
}
SUN_FROM, FILL_FROM = (-0.82, -0.38, 0.46), (0.75, -0.45, 0.48)    # towards the light
GRADE = dict(blackPoint=0.008, gain=(1.03, 1.0, 0.96), offset=(0.004, 0.002, 0.010))
SHINE = 1.7    # strength of shining colours
