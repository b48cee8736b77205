"""The cast: monsters, bosses, soldiers and speakers. docs/figures.md describes what the game expects of them."""
