"""Writes the voices of soldiers, monsters and story speakers:  python3 tools/voices.py

Nobody speaks words. A voice is an instrument (content/sound/instrument/voice_*), a pitch and a pace; a phrase is a
melody relative to that pitch. Story lines share six phrases a speaker, chosen by the English line's punctuation
and listed in voice_story.json. Run it again after changing the story or the cast."""
import collections
import json
import pathlib
import random
import re
import shutil
import zlib

CONTENT = pathlib.Path(__file__).resolve().parents[1] / 'content'
VOICES = CONTENT / 'sound' / 'voice'
NOTE_NAMES = 'c c# d d# e f f# g g# a a# b'.split()

Voice = collections.namedtuple('Voice', 'instrument pitch pace')  # pace: syllables a minute


def voices(table):
    """Rows of 'name instrument pitch pace', separated by semicolons."""
    rows = (row.split() for row in table.split(';'))
    return {name: Voice(instrument, pitch, int(pace)) for name, instrument, pitch, pace in rows}


ALLIES = voices('''tavi bright d4 560; aldo brass a3 460; mirel dry f4 480; brogan gruff d3 440; wren airy a4 520;
    pell bright g4 620; nettle dry c5 680; odo round g3 400; tansy airy f#4 500; corra bright a4 580;
    fizzwick brass d5 700; umber gruff a2 360; soot dry g4 560; bellamy round d4 480; quillon round a4 420;
    solvei brass f#4 500; grimble dry a3 540; thessa airy d4 460; marigold round f#4 500; vorna gruff a3 500;
    old_burl gruff f#2 320; auric brass d4 460; sefa bright b4 540; halden round d3 400; ione airy b4 460''')
MONSTERS = voices('''pot_slime wet g4 620; capling round c4 520; pebble_guard gruff e3 480; bone_archer dry d4 700;
    lich_slime wet d4 460; spit_slime wet b4 680; imp brass e5 760; moth_nurse airy d5 600; thunder_cloud gruff a2 420;
    wick airy g5 700; eagle_swordman brass a4 540; goblin_captain gruff c4 600; king_crab_archer dry g3 620;
    slime_undead_magician wet a3 420; big_pot_slime wet c3 440; mimic gruff g3 640; bucket_newt bright a4 680; salt_mole round g3 400; geode_crab dry g4 660; sling_bat airy d5 760; gloom_worm round a3 340;
    brine_frog wet e4 480; tailcoat_spider dry c4 380; bath_snail airy f4 420; chime_lamp bright e5 560; lantern_angler wet c4 620;
    fencing_prawn brass d4 600; foreman_badger gruff g3 520; beetle_mount bright d5 640; frog_choir wet c4 440''')
BOSSES = voices('''mushroom_fighter round d3 420; sir_rattle dry a3 600; moss_golem roar d2 300; fog_wyrm airy a3 340;
    grand_mimic roar a2 480; lord_gloam dry d3 380; mudgrum roar f2 300; squallmaw roar d4 360; cinderhorn roar c2 280''')

# By the name in the story's comments: the folder, the voice, and a prefix where speakers share a folder.
STORY_SPEAKERS = {name.title(): (name, ALLIES[name], '') for name in ('tavi', 'aldo', 'mirel', 'brogan', 'wren')}
STORY_SPEAKERS |= {name.title(): ('heros', ALLIES[name], name + '_') for name in ('auric', 'sefa', 'halden', 'ione')}
STORY_SPEAKERS |= {'Gloam': ('kalios', BOSSES['lord_gloam'], ''), 'Mudgrum': ('morg', BOSSES['mudgrum'], ''),
                   'Squallmaw': ('as', BOSSES['squallmaw'], ''), 'Oriel': ('taviel', Voice('airy', 'f3', 440), '')}
# The boss's own voice is heard with these lines.
UNVOICED_KEYS = {'TUTO_BOSS_KALLIOS_ENTER_1', 'TUTO_BOSS_KALLIOS_ING_1', 'TUTO_BOSS_KALLIOS_CLEAR_1',
                 'TUTO_BOSS_MORG_ENTER_1', 'TUTO_BOSS_MORG_ING_1', 'TUTO_BOSS_AS_ENTER_4', 'TUTO_BOSS_AS_ING_5'}

# Semitones above the voice's pitch, with the marks of a score. A voice always uses the same variant.
PHRASES = {
    'say_1': ["0' 2' 4' 2' 0 -", "2' 0' 2' 4' 0 -", "0' 0' 4' 2' 0 -"],
    'say_2': ["4' 2' . 0' 2' -3' 0 -", "0' 4' . 4' 2' 2' 0 -", "2' 2' . 5' 4' 2' 0 -"],
    'say_3': ["0' -3' 0' . 2' 0 -", "4' 0' 2' . -1' 0 -"],
    'ask': ["0' 0' -1' 2' 7 -", "2' 0' . 0' 4' 9 -"],
    'cry': ["4' 7'! . 7' 9! - 4'", "7'! 4' 7' 12! - -"],
    'sigh': ['4 - 2? - . 0? -3? - -', '2 - . 0? - -1? -5? - -'],
    '1_personality': ["0' 4' 2 - . 7' 4 -", "4' 0' . 2' 4' 7 -", "0 - 7' 4' 2' 4 -"],
    '2_shout': ["0' 7! - -", "5' 5' 7! -", "-5' 0' 7! -"],
    '3_success': ["0' 4' 7' 12! - -", "7' 7' . 9' 12! -"],
    '4_fail': ['4 - 3 - 2? -2? - -', "7' 3 - . 0? -4? - -"],
    '5_skill_use': ["0' 0' . 12! -", "0' 5' 7! -", "7'! . 7! -"],
    'monster_appear': ["0' 3' 0' 6! -", "6' 5' 6' 5' 0 -", "0 - 1' 7'!", "3'! . 3'! 0 -"],
    'boss_appear': ['-2 0 3! - - 2 0 -', "0' 0' . 6! - - 5 -"],
    'boss_angry': ["3'! . 3'! 5! 6! - - -"],
    'boss_beaten': ['5 - 3 - 1? - -4? - -'],
}
LOUDNESS_STORY, LOUDNESS_UNIT = -23, -22.5


def note(pitch, semitones):
    name, octave = re.fullmatch(r'(\D+)(\d)', pitch).groups()
    number = int(octave) * 12 + NOTE_NAMES.index(name) + semitones
    return f'{NOTE_NAMES[number % 12]}{number // 12}'


def write(path, voice, phrase, loudness=LOUDNESS_UNIT):
    melody = random.Random(f'{voice}{phrase}').choice(PHRASES[phrase])
    signs = re.sub(r'-?\d+', lambda found: note(voice.pitch, int(found[0])), melody)
    file = VOICES / f'{path}.score'
    file.parent.mkdir(parents=True, exist_ok=True)
    file.write_text(f'# Written by tools/voices.py\ntempo {voice.pace}\nbeats {len(signs.split())}\nloudness {loudness}\n'
                    f'room .4\npart voice voice_{voice.instrument} room=.15\nvoice | {signs} |\n')


def write_units():
    for name, voice in ALLIES.items():
        for phrase in (each for each in PHRASES if each[0].isdigit()):
            write(f'ally/{name}/{name}_{phrase}', voice, phrase)
    for name, voice in MONSTERS.items():
        write(f'monster/{name}/{name}_6_appear', voice, 'monster_appear')
    for name, voice in BOSSES.items():
        write(f'boss/{name}/{name}_6_appear', voice, 'boss_appear')
    for name in ('lord_gloam', 'mudgrum', 'squallmaw'):
        write(f'boss/{name}/{name}_1', BOSSES[name], 'boss_angry')
    write('boss/lord_gloam/lord_gloam_2', BOSSES['lord_gloam'], 'boss_beaten')


def phrase_for(key, text):
    if '…' in text:
        return 'sigh'
    if text.endswith('?'):
        return 'ask'
    return 'cry' if '!' in text else f'say_{zlib.crc32(key.encode()) % 3 + 1}'


def write_story():
    rows, speaker = [], None
    for line in (CONTENT / 'lang' / 'eng' / 'tutorial_story.txt').read_text().splitlines():
        if line.startswith('#'):
            speaker = STORY_SPEAKERS.get(line[1:].strip())
        elif line and speaker:
            (key, text), (folder, voice, prefix) = line.split(' = ', 1), speaker
            phrase = phrase_for(key, text)
            rows.append({'i': key, 's': '-' if key in UNVOICED_KEYS else prefix + phrase})
            if key not in UNVOICED_KEYS:
                write(f'story/{folder}/{prefix}{phrase}', voice, phrase, LOUDNESS_STORY)
    lines = ',\n'.join('  ' + json.dumps(row) for row in rows)
    (VOICES / 'story' / 'voice_story.json').write_text('{"infos": [\n' + lines + '\n]}\n')


if __name__ == '__main__':
    for folder in ('ally', 'monster', 'boss', 'story'):
        shutil.rmtree(VOICES / folder, ignore_errors=True)
    write_units()
    write_story()
