"""Writes all drawings of content/art anew:  python3 tools/drawings/draw.py"""
import equipment
import figures
import finds
import frames
import goods
import marks
import scenery
import shadows
import signs

for sheet in (marks, goods, finds, signs, frames, equipment, figures, scenery, shadows):
    sheet.draw()
