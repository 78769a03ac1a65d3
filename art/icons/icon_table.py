"""All icons: each table has one row an icon."""
from tables import camp, goods, interface, plans, relics

ICONS = goods.ICONS + plans.ICONS + camp.ICONS + relics.ICONS + interface.ICONS
