#!/usr/bin/env bash
# tools/unused.sh [WORD...]
#
# Lists the classes under src/ that the game does not need yet, or those with one of the words in their name or path: a shelf to
# look at before you write something new. Needed is what the program, its content and the packer name, what start-up registers, and
# all that these name in turn. Tests and test scenes don't count.

. "$(dirname "$0")/setup.sh"
cd "$root"

# Every file is read for the words in it and the classes that it declares. Then the words are followed from file to file.
# shellcheck disable=SC2016,SC2046
awk '
    function declare(name) { if (!index(files[name], " " FILENAME " ")) files[name] = files[name] " " FILENAME " " }

    function follow(file) { if (!(file in seen)) { seen[file]; queue[++last] = file } }

    function need(name,    part, count, i) {
        if (!(name in files) || name in needed) return
        needed[name]
        count = split(files[name], part, " ")
        for (i = 1; i <= count; i++) follow(part[i])
        count = split(owners[name], part, " ")
        for (i = 1; i <= count; i++) need(part[i])
    }

    FNR == 1 { split("", known); type = ""; marks = ""; isHead = 0 }
    /^ *\/\// { next } # What only explains a class does not use it.

    FILENAME ~ /^src/ && match($0, /^ *(public|internal) ((static|sealed|abstract|partial|readonly|ref) )*(class|record struct|record|struct|interface|enum) [A-Za-z_0-9]+/) {
        type = substr($0, RSTART, RLENGTH); sub(/.* /, "", type)
        if (!(type in files)) order[++types] = type
        declare(type)
        above[type] = above[type] marks
        isHead = 1
    }

    # Marks stand above a class or one of its constructors. What it derives from stands between its name and its body.
    /^ *\[/ { marks = marks " " $0; above[type] = above[type] " " $0 }
    !/^ *\[/ { marks = "" }
    isHead { head[type] = head[type] " " $0 }
    /[{;]$/ { isHead = 0 }

    # An extension method is called without its class.
    / static .*[( ]this [A-Za-z(]/ && match($0, /[A-Za-z_0-9]+(<[^(]*>)?\(/) {
        name = substr($0, RSTART, RLENGTH); sub(/[<(].*/, "", name)
        declare(name)
        owners[name] = owners[name] " " type
    }

    {
        count = split($0, word, /[^A-Za-z_0-9]+/)
        for (i = 1; i <= count; i++) if (word[i] ~ /^[A-Z]/ && !(word[i] in known)) { known[word[i]]; words[FILENAME] = words[FILENAME] " " word[i] }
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
        for (file in words) if (file !~ /^src/ || file ~ /^src\/client/) follow(file)

        for (at = 1; at <= last; at++) {
            count = split(words[queue[at]], word, " ")
            for (i = 1; i <= count; i++) { need(word[i]); need(word[i] "Attribute") }
        }

        for (i = 1; i <= types; i++) if (!(order[i] in needed)) { print order[i] files[order[i]]; unused++ }
        print unused + 0 " of " types " classes are not needed yet" > "/dev/stderr"
    }' $(find src tools content \( -name bin -o -name obj -o -path content/scenes/test \) -prune -o \
        -type f \( -name '*.cs' -o -name '*.xml' -o -name '*.txt' -o -name '*.cfg' \) -print) |
    grep -iF "$(printf '%s\n' "$@")" || true
