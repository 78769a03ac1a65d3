/*
 * Sets up a component that lists no fields of its own.
 */
#include "screens/ads/points/EnablePointSize.h"

FIELDS(EnablePointSize, Component)
