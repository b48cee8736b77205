"""Writes all drawings of content/art anew:  python3 tools/drawings/draw.py"""
import equipment
import figures
import finds
import frames
import goods
import marks
import profiles
import scenery
import shadows
import signs
import stage
import titles

for sheet in (marks, goods, finds, signs, stage, frames, equipment, figures, profiles, scenery, shadows, titles):
    sheet.draw()
