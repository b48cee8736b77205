"""The four elites of the caves."""


def figures():
    return []
