#!/usr/bin/env bash
# tools/unused.sh [WORD...]
#
# Lists the classes under src/ that the game does not need, each with what it is for, or those with one of the words in their name,
# path or summary. Engine, core and platform are a library: what it lists there is a shelf to look at before you write something new.
# In src/game nothing waits, so there it lists faults, unless a summary says why players can't meet it here; and also the files of
# src/game/shared that only screens use.
#
# Needed is what the program, its scenes and the packer name, what start-up registers, and all that these name in turn; a template
# only once something names it. Tests and test scenes don't count.

. "$(dirname "$0")/setup.sh"
cd "$root"

# Every class and every content file is read for the words and paths in it. Then these are followed from one to the next.
# shellcheck disable=SC2016,SC2046
awk '
    BEGIN {
        declared = "^ *(public|internal) ((static|sealed|abstract|partial|readonly|ref|unsafe) )*"
        declared = declared "(class|record struct|record|struct|interface|enum) [A-Za-z_0-9]+"
    }

    function follow(unit) { if (!(unit in seen)) { seen[unit]; queue[++last] = unit } }

    function need(name,    part, count, i) {
        if (!(name in owners) || name in needed) return
        needed[name]
        count = split(owners[name], part, " ")
        for (i = 1; i <= count; i++) follow(part[i])
    }

    function walk(    at, word, count, i) {
        for (at = 1; at <= last; at++) {
            count = split(words[queue[at]], word, " ")
            for (i = 1; i <= count; i++) {
                if (word[i] in templates) follow(word[i])
                else if (word[i] in folders) followFolder(word[i])
                else { need(word[i]); need(word[i] "Attribute") }
            }
        }
    }

    function followFolder(folder,    part, count, i) {
        count = split(folders[folder], part, " ")
        for (i = 1; i <= count; i++) follow(part[i])
    }

    # A class whose extension methods are called is never named.
    function isNeeded(type) { return type in needed || type ":" in seen }

    function forget() { split("", seen); split("", needed); split("", queue); last = 0 }

    FNR == 1 {
        isSource = FILENAME ~ /^src/
        unit = FILENAME; type = ""; marks = ""; summary = ""; isSummary = 0; isHead = 0
        if (FILENAME ~ /^content\/.*\.xml$/) {
            unit = FILENAME; sub(/^content\//, "", unit); sub(/\.xml$/, "", unit)
            templates[unit]
            folder = unit; sub(/[^\/]*$/, "", folder)
            folders[folder] = folders[folder] " " unit
            if (unit !~ /\// || unit ~ /^(scenes|cinematics|[A-Z][A-Za-z]*|tournaments\/detailsprefabs)\//) roots[unit] # The server names them.
        }
        else if (!isSource) roots[unit]
    }

    # What only explains a class does not use it.
    /^ *\/\// {
        if (/^\/\/\/ <summary>/) { summary = ""; isSummary = 1 }
        if (isSummary) {
            line = $0; gsub(/^\/\/\/ ?|<\/?summary>/, "", line); gsub(/<[a-z]+ [a-z]+="|"\/>/, "", line)
            summary = summary (summary ? " " : "") line
        }
        if (/<\/summary>/) isSummary = 0
        next
    }

    isSource && match($0, declared) {
        name = substr($0, RSTART, RLENGTH); sub(/.* /, "", name)
        if (!/^ /) { # Those within another class stand and fall with it.
            type = name
            if (!(type in at)) { at[type] = FILENAME; order[++types] = type }
            unit = type ":"
            if (FILENAME ~ /^src\/client/) roots[unit]
            if (summary) says[type] = summary
            above[type] = above[type] marks
            words[unit] = words[unit] " " marks
            isHead = 1
        }
        if (!/^ / && !index(owners[name] " ", " " unit " ")) owners[name] = owners[name] " " unit
        summary = ""
    }

    # Marks stand above a class or one of its constructors. What it derives from stands between its name and its body.
    /^\[/ { line = $0; gsub(/[^A-Za-z_0-9]+/, " ", line); marks = marks " " line; next }
    /^ *\[/ { above[type] = above[type] " " $0 }
    !/^ *\[/ { marks = "" }
    isHead { head[type] = head[type] " " $0 }
    /[{;]$/ { isHead = 0 }

    # An extension method is called without its class.
    / static / && match($0, /[A-Za-z_0-9]+(<[^(]*>)?\(/) { method = substr($0, RSTART, RLENGTH); sub(/[<(].*/, "", method) }
    /^ *this [A-Za-z(]| static .*[( ]this [A-Za-z(]/ && method { if (!index(owners[method] " ", " " unit " ")) owners[method] = owners[method] " " unit }

    !/^using / || /^using static / {
        count = split($0, word, /[^A-Za-z_0-9\/-]+/)
        for (i = 1; i <= count; i++) {
            if (word[i] ~ /\// && !((unit, word[i]) in known)) { known[unit, word[i]]; words[unit] = words[unit] " " word[i] }
            parts = split(word[i], part, /[\/-]/)
            for (j = 1; j <= parts; j++) if (part[j] ~ /^[A-Z]/ && !((unit, part[j]) in known)) { known[unit, part[j]]; words[unit] = words[unit] " " part[j] }
        }
    }

    END {
        # Start-up registers what has a mark of its own, what has a mark that has one, and all below these.
        registered["RegisteredAtStartup"]
        do {
            isMore = 0
            for (type in head) if (!(type in registered)) {
                bases = head[type]
                while (gsub(/\([^()]*\)/, "", bases));
                sub(/^[^:]*/, "", bases)
                count = split(above[type] " " bases, word, /[^A-Za-z_0-9]+/)
                for (i = 1; i <= count; i++) if (word[i] in registered || word[i] "Attribute" in registered) { registered[type]; isMore = 1; break }
            }
        } while (isMore)

        for (type in registered) need(type)
        for (unit in roots) follow(unit)
        walk()
        for (i = 1; i <= types; i++) if (!isNeeded(order[i])) { waits[order[i]]; print order[i] "  " at[order[i]] "  " says[order[i]]; unused++ }

        # What the match needs in turn, its scenes and templates included.
        forget()
        for (i = 1; i <= types; i++) if (at[order[i]] ~ /^src\/game\/match/) need(order[i])
        for (unit in templates) if (unit ~ /^(match\/|scenes\/Playmat)/) follow(unit)
        walk()
        for (i = 1; i <= types; i++) if (isNeeded(order[i])) forMatch[at[order[i]]]
        for (i = 1; i <= types; i++) {
            file = at[order[i]]
            if (file ~ /^src\/game\/shared/ && !(file in forMatch) && !(order[i] in waits) && !(file in told)) {
                told[file]; print "only screens use it  " file
            }
        }

        print unused + 0 " of " types " classes are not needed" > "/dev/stderr"
    }' $(find src tools content \( -name bin -o -name obj -o -path content/scenes/test -o -path content/test \) -prune -o \
        -type f \( -name '*.cs' -o -name '*.xml' -o -name '*.txt' -o -name '*.cfg' \) -print) |
    grep -iF "$(printf '%s\n' "$@")" || true
