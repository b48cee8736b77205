"""Writes all drawings of content/art anew:  python3 tools/drawings/draw.py"""
import equipment
import figures
import goods
import marks
import scenery

for sheet in (marks, goods, equipment, figures, scenery):
    sheet.draw()
