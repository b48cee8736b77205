"""Speaker portraits and profile pictures, sized for the kit's portrait."""
from brushes import *
from cast import speakers

SIZE, CORNER = 100, 16


def eyes(d, *places, size=(5, 7.5), look=-1.5):
    for x, y in places:
        d.flat(oval(x, y, *size), INK)
        d.flat(circle(x + look, y - size[1] * .4, size[0] * .4), WHITE)


def mimic(d):
    """A grinning chest."""
    lid = 'M14 48 L14 40 Q14 16 38 16 L62 16 Q86 16 86 40 L86 48 Z'
    d.form(box(12, 60, 76, 46, 8), WOOD, shade=10)
    d.flat(box(16, 44, 68, 24), '#7b2f4b')
    d.form('M36 62 Q38 84 52 86 Q66 84 62 62 Q50 56 36 62 Z', '#f0806e', shade=5, ink=3.5)
    for x in (20, 32, 56, 68):
        d.form(corners((x, 47), (x + 11, 47), (x + 5.5, 58)), PAPER, shade=0, ink=3)
    d.form(lid, '#b0764b', shade=10)
    d.form(box(42, 15, 16, 34, 4), AMBER, shade=5, ink=3.5)
    for x in (28, 71):
        d.form(circle(x, 34, 9), '#ffe680', shade=0, ink=3.5)
        d.flat(oval(x - 2, 35, 3, 5.5), INK)


def golem(d):
    """A golem with moss on its head."""
    stone = '#a9b0b8'
    d.form('M16 104 L12 44 Q14 22 36 18 L66 16 Q88 22 88 46 L86 104 Z', stone, shade=13)
    d.form('M12 40 Q12 14 40 12 L64 10 Q88 14 90 38 Q78 46 70 34 Q62 46 50 34 Q38 48 30 36 Q22 46 12 40 Z', LEAF, shade=8)
    d.line('M22 84 L34 78 L38 90 M78 68 L70 74', darker(darker(stone)), 3.5)
    for x in (34, 62):
        d.form(box(x - 9, 52, 18, 12, 4), NIGHT, shade=0, ink=3.5)
        d.flat(box(x - 5, 55, 8, 6, 2), MINT)
    d.line('M38 78 L60 78', INK, 5)


def slime(d):
    """Lene, who has dressed up."""
    pink = '#f2a0c0'
    d.form('M10 92 Q8 30 50 28 Q92 30 90 92 Q90 104 78 104 L22 104 Q10 104 10 92 Z', pink, shade=13)
    d.glint(28, 46, 10, 5.5, -28, .8)
    d.form('M50 26 Q36 8 26 16 Q22 32 46 32 Z M50 26 Q64 8 74 16 Q78 32 54 32 Z', CORAL, shade=4, ink=3.5)
    d.form(circle(50, 27, 6.5), CORAL, shade=2, ink=3.5)
    eyes(d, (34, 66), (60, 66), size=(5.5, 8.5))
    d.line('M27 55 L32 52 M67 55 L62 52', INK, 3)
    d.line('M41 78 Q47 85 53 78', INK, 3.5)
    for x in (24, 71):
        d.flat(oval(x, 78, 6, 3.8), CORAL, .5)


def skull_king(d):
    """A crowned skull."""
    bone = '#efe6d2'
    with d.group('translate(0 5)'):
        d.form('M20 56 Q18 24 50 24 Q82 24 80 56 Q80 70 70 74 L70 94 Q50 100 30 94 L30 74 Q20 70 20 56 Z', bone, shade=10)
        d.form('M20 34 L14 4 L32 16 L50 0 L68 16 L86 4 L80 34 Q50 24 20 34 Z', AMBER, shade=9)
        d.form(circle(50, 20, 5), CORAL, shade=2, ink=3.5)
        for x in (36, 64):
            d.flat(oval(x, 56, 10, 11), INK)
            d.flat(circle(x - 2, 57, 3.5), MINT)
        d.flat(corners((50, 66), (45, 74), (55, 74)), INK)
        d.line('M40 82 L40 92 M50 83 L50 94 M60 82 L60 92', INK, 3.5)


def dragon(d, skin, horn, breath):
    """A sleepy face that looks left, as foes do."""
    d.form('M62 20 Q78 2 94 8 Q90 26 76 36 Z M40 16 Q46 -2 62 0 Q64 18 54 28 Z', horn, shade=4)
    d.form('M98 106 Q104 62 88 40 Q70 16 44 24 Q30 30 26 46 Q6 50 6 66 Q8 80 28 80 Q44 82 50 78 Q52 94 48 106 Z', skin, shade=11)
    d.form('M98 106 Q104 74 92 52 Q84 60 90 70 Q78 74 84 86 Q74 92 78 106 Z', darker(skin), shade=0, ink=3.5)
    d.line('M10 70 Q28 74 46 68', INK, 4)
    d.form(corners((20, 72), (30, 73), (25, 82)), WHITE, shade=0, ink=3)
    d.flat(oval(15, 58, 2.6, 3.4), INK)
    d.form(oval(50, 46, 9, 10), '#ffe680', shade=0, ink=3.5)
    d.flat(oval(47, 47, 3, 7), INK)
    d.line('M38 35 L60 36', INK, 5.5)
    d.flat(circle(4, 48, 5) + circle(12, 40, 3.5) + circle(4, 34, 2.5), breath, .85)


def guard(d):
    """A stern guard."""
    steel = '#8d9bb3'
    d.form('M14 106 Q16 84 34 82 L66 82 Q84 84 86 106 Z', '#4c6a8a', shade=9)
    d.form('M22 54 L22 42 Q24 12 50 12 Q76 12 78 42 L78 54 Q78 88 50 88 Q22 88 22 54 Z', SKIN, shade=7)
    d.form('M18 50 Q14 8 50 8 Q86 8 82 50 Q66 42 50 42 Q34 42 18 50 Z', steel, shade=10)
    d.form(box(45, 2, 10, 42, 4), AMBER, shade=3, ink=3.5)
    d.line('M30 30 Q32 20 40 16', WHITE, 4, .7)
    eyes(d, (37, 56), (63, 56), size=(4.5, 6))
    d.form('M50 66 Q40 60 26 70 Q22 78 16 74 Q24 90 50 78 Q76 90 84 74 Q78 78 74 70 Q60 60 50 66 Z', '#7a4630', shade=6, ink=3.5)


def kururu(d):
    """The shrine's spirit."""
    light = '#bff3ec'
    d.flat(circle(50, 54, 46), MINT, .25)
    d.form('M50 4 Q58 16 66 22 Q88 36 84 64 Q80 92 50 92 Q20 92 16 64 Q14 40 36 26 Q48 18 50 4 Z', light, shade=10)
    d.glint(32, 44, 8, 4.5, -40, .95)
    eyes(d, (40, 60), (62, 60), size=(5, 8))
    d.line('M46 74 Q51 79 56 74', INK, 3.5)
    for x in (30, 72):
        d.flat(oval(x, 72, 5.5, 3.5), CORAL, .5)
    for side in (-1, 1):
        d.form(f'M{50 + side * 34} 70 Q{50 + side * 48} 64 {50 + side * 47} 78 Q{50 + side * 40} 84 {50 + side * 31} 80 Z', light, shade=2, ink=3.5)


def draw():
    heads = dict(mimic=mimic, golem=golem, slime_lene=slime, skull_king=skull_king, door_keeper=guard, kururu=kururu,
                 dragon_snow=lambda d: dragon(d, '#a8cfee', WHITE, WHITE),
                 dragon_fog=lambda d: dragon(d, '#9a8fc4', '#e6dcf5', '#d8d0ec'))
    for name, head in heads.items():
        d = drawing(SIZE, SIZE)
        with d.inside(box(0, 0, SIZE, SIZE, CORNER)):
            head(d)
        d.save('common/profile_' + name)
    for name in ('gorsk', 'tavi'):  # the hero, under both of his names
        speakers.tavi().portrait().save('common/profile_' + name)
