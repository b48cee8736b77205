"""Writes all drawings of content/art anew:  python3 tools/drawings/draw.py"""
import battle
import buffs
import equipment
import draw_cast
import finds
import frames
import goods
import marks
import maze_events
import profiles
import rooms
import scenery
import shadows
import signs
import stage
import titles

for sheet in (marks, buffs, goods, finds, signs, stage, maze_events, frames, equipment, draw_cast, profiles, scenery, rooms, battle, shadows, titles):
    sheet.draw()
