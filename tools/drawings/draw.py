"""Regenerates all drawings of content/art:  python3 tools/drawings/draw.py"""
from importlib import import_module

SHEETS = """
marks arena buffs goods finds gacha gacha_rooms shops liveops signs stage dungeons maze_events frames
equipment hero_gear quarters draw_cast profiles collection scenery rooms battle effects shadows titles tutorial front morning
backdrops unlocks social
""".split()

for sheet in SHEETS:
    import_module(sheet).draw()
