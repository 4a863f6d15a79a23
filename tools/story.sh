#!/usr/bin/env bash
# Prints what is said in guided matches as players of a language read it, with the names of the cards put in: tools/story.sh de_DE
cd "$(dirname "$0")/../content/texts/${1:?Which language? For example: tools/story.sh de_DE}" || exit 1

awk '
    /^#/ || !(at = index($0, " = ")) { next }
    { english = substr($0, 1, at - 1); words = substr($0, at + 3) }
    FILENAME == "cards.txt" { names["<b>" english "</b>"] = words; next }
    {
        for (said = ""; match(words, /<b>[^<]*<\/b>/); words = substr(words, RSTART + RLENGTH))
        {
            name = substr(words, RSTART, RLENGTH)
            said = said substr(words, 1, RSTART - 1) (name in names ? names[name] : name)
        }

        print said words
    }
' cards.txt story.txt
