"""Writes the arena's tables: strength factors, leagues and the computer's teams.  python3 tools/tables/arena.py"""
import random

from table_file import read_table, write_table

ROUNDS = range(1, 13)
LEAGUES = range(1, 28)
SCORE_MIN = 1000
FRAME_LEAGUES = {1: 1, 6: 2, 11: 3, 16: 4, 21: 5}  # the first league of each group earns a profile frame

# ---- the computer's teams

ROUND_COINS = [75] * 3 + [110] * 3 + [145] * 3 + [180] * 3  # as pvp_mgr pays them
CELL_PRICE, BASE_CELLS, GRID_ROWS = 10, 12, 4
# By round: the part of its coins that a team has turned into items and cells, its grid, and its best tier.
SPENT = [.7, .6, .6, .55, .56, .56, .57, .57, .58, .6, .65, .78]
GRIDS = [(3, 4), (3, 4), (3, 5), (3, 5), (3, 6), (4, 5), (4, 6), (4, 6), (4, 7), (4, 7), (4, 7), (4, 7)]
TIER_MAX = [0, 0, 1, 1, 1, 2, 2, 2, 2, 2, 3, 3]

# The client swaps each item for another of its family, in place. These shapes hold every such substitute.
SHORT, LONG, GUARD, POTION = 'short', 'long', 'guard', 'potion'
KINDS = {  # item type, its cells by rotation, and the types that it can become
    SHORT: (2, {0: [(0, 0), (0, 1), (1, 0)], 3: [(0, 0), (0, 1), (1, 1)]}, (0, 2, 4)),
    LONG: (3, {2: [(0, 0), (1, 0), (1, 1), (2, 0)], 1: [(0, 0), (0, 1), (0, 2), (1, 1)]}, (1, 3, 5)),
    GUARD: (6, {0: [(0, 0), (0, 1), (1, 0), (1, 1)]}, (6, 7)),
    POTION: (8, {0: [(0, 0)]}, (8,)),
}
CELLS_PER_POTION = 8

# Two soldiers in front and two at the back, and the share of the grid that each kind should take.
TEAMS = [
    ([202, 102, 208, 101], {SHORT: .35, LONG: .35, GUARD: .2, POTION: .1}),
    ([103, 205, 104, 106], {SHORT: .65, LONG: .1, GUARD: .15, POTION: .1}),
    ([204, 102, 105, 207], {SHORT: .15, LONG: .6, GUARD: .15, POTION: .1}),
    ([202, 204, 201, 206], {SHORT: .3, LONG: .25, GUARD: .35, POTION: .1}),
    ([103, 205, 203, 101], {SHORT: .4, LONG: .4, GUARD: .1, POTION: .1}),
]
# From this round on, each team has found a soldier of grade S: its slot and the soldier.
STAR_ROUND = 9
STARS = [(2, 303), (0, 302), (1, 306), (3, 304), (1, 301)]

PRICES = {(row['t'], row['tr']): row['pr_b'] for row in read_table('equipment') if row['gn'] == 0}


def price(item):
    family = KINDS[item['kind']][2]
    return sum(PRICES[kind, item['tier']] for kind in family) / len(family) * 2 ** item['lv']


def pack(rng, cells, shares):
    """Fills the cells in order with random kinds. Returns the items and how far they are from the shares."""
    free, items, taken = set(cells), [], dict.fromkeys(KINDS, 0)
    for row, col in cells:
        kinds = sorted((SHORT, LONG, GUARD), key=lambda kind: rng.random() / shares[kind])
        kinds += [POTION] * (taken[POTION] < len(cells) / CELLS_PER_POTION)
        for kind, rot in ((kind, rot) for kind in kinds for rot in rng.sample(list(KINDS[kind][1]), len(KINDS[kind][1]))):
            covered = {(row + down, col + right) for down, right in KINDS[kind][1][rot]}
            if covered <= free:
                free -= covered
                taken[kind] += len(covered)
                items.append({'kind': kind, 'slot': row + GRID_ROWS * col, 'rot': rot, 'tier': 0, 'lv': 0})
                break
    return items, 2 * len(free) + sum(abs(taken[kind] - share * len(cells)) for kind, share in shares.items())


def improve(rng, items, coins, tier_max):
    """Spends the coins on merges and better tiers, always on the item that is furthest behind."""
    open_items = list(items)
    while open_items:
        item = min(open_items, key=lambda item: (item['tier'] + item['lv'] + (item['kind'] == POTION), rng.random()))
        steps = ['lv'] * (item['lv'] < 2) + ['tier'] * (item['tier'] < tier_max)
        step = rng.choice(steps) if steps else None
        if step and sum(map(price, items)) - price(item) + price({**item, step: item[step] + 1}) <= coins:
            item[step] += 1
        else:
            open_items.remove(item)


def team_row(round_, number):
    rng = random.Random(round_ * 100 + number)
    soldiers, shares = list(TEAMS[number][0]), TEAMS[number][1]
    if round_ >= STAR_ROUND:
        soldiers[STARS[number][0]] = STARS[number][1]
    rows, cols = GRIDS[round_ - 1]
    first_col = 1 if cols <= 5 else 0
    cells = [(row, col) for col in range(first_col, first_col + cols) for row in range(rows)]
    items, _ = min((pack(rng, cells, shares) for _ in range(600)), key=lambda packed: packed[1])
    coins = sum(ROUND_COINS[:round_]) * SPENT[round_ - 1] - (len(cells) - BASE_CELLS) * CELL_PRICE
    improve(rng, items, coins, TIER_MAX[round_ - 1])
    return {'round': round_, 'soldiers': soldiers, 'cells': [row + GRID_ROWS * col for row, col in cells],
            'items': [{'equipment': KINDS[item['kind']][0] * 4 + item['tier'], 'lv': item['lv'], 'slot': item['slot'],
                       'rot': item['rot']} for item in items]}


def main():
    write_table('pvp_stage_ratio', [{'hero_atk': 1, 'hero_hp': 1, 'backpack_weapon': 2, 'backpack_armor': 2,
                                     'backpack_shield': 2, 'backpack_potion': 2}])
    write_table('pvp_round_ratio', [{'round': r, 'atk_mul': round(.95 + .05 * r, 2), 'hp_mul': round(1.4 + .6 * r, 2)}
                                    for r in ROUNDS])
    write_table('pvp_league', [{'league': n, 'score': SCORE_MIN + 100 * (n - 1), 'win_coins': round(4.5 + .55 * n),
                                'season_rubies': 100 + 40 * n, 'season_coins': 20 * n, 'frame': FRAME_LEAGUES.get(n, -1)}
                               for n in LEAGUES])
    write_table('pvp_npc_team', [team_row(r, number) for r in ROUNDS for number in range(len(TEAMS))])


if __name__ == '__main__':
    main()
