"""Regenerates all drawings of content/art:  python3 tools/drawings/draw.py"""
import arena
import backdrops
import battle
import buffs
import collection
import dungeons
import effects
import equipment
import draw_cast
import finds
import frames
import front
import gacha
import gacha_rooms
import goods
import hero_gear
import liveops
import marks
import maze_events
import profiles
import rooms
import scenery
import shadows
import shops
import signs
import social
import stage
import titles
import tutorial
import unlocks

for sheet in (marks, arena, buffs, goods, finds, gacha, gacha_rooms, shops, liveops, signs, stage, dungeons, maze_events, frames, equipment, hero_gear, draw_cast, profiles, collection, scenery, rooms, battle, effects, shadows, titles, tutorial, front, backdrops, unlocks, social):
    sheet.draw()
