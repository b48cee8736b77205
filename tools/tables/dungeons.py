"""Writes the floors of Vell Tower."""
from stage import CHAPTER_LAST_STAGE
from table_file import write_table

STAGES_PER_FLOOR = 2
FLOORS = max(CHAPTER_LAST_STAGE.values()) // STAGES_PER_FLOOR  # a floor takes its monster from a stage
ATTACK_FACTOR = 1.5
HP_FACTOR, HP_FACTOR_PER_FLOOR = 2, 0.1


def reference_stage(floor):
    """Stage bosses take turns by stage. Only even stages would leave out every second one."""
    return STAGES_PER_FLOOR * floor - (floor > 20 and floor % 20 in (10, 15))


def floor_row(floor):
    return {'fl': floor, 'ref_st': reference_stage(floor), 'a_m': ATTACK_FACTOR,
            'h_m': round(HP_FACTOR + HP_FACTOR_PER_FLOOR * floor, 1)}


if __name__ == '__main__':
    write_table('dungeon_vell_floor', [floor_row(floor) for floor in range(1, FLOORS + 1)])
