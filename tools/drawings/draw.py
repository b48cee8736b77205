"""Writes all drawings of content/art anew:  python3 tools/drawings/draw.py"""
import equipment
import figures
import finds
import goods
import marks
import scenery
import shadows
import signs

for sheet in (marks, goods, finds, signs, equipment, figures, scenery, shadows):
    sheet.draw()
