#include "films/points/EnablePointSize.h"

FIELDS(EnablePointSize, Component)
