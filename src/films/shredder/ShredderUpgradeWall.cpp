/*
 * Gives the object it sits on a physics body at creation.
 */
#include "films/shredder/ShredderUpgradeWall.h"

#include "engine/physics/Body.h"

FIELDS(ShredderUpgradeWall, Component)

void ShredderUpgradeWall::OnCreate() { GetObject().Add<Body>(); }
