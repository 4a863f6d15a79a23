#!/usr/bin/env bash
# tools/unused.sh
#
# Lists the classes under src/ that no other source file, scene or tool names, and counts them. Later work should use them
# rather than write them anew. Tests don't count.

. "$(dirname "$0")/setup.sh"
cd "$root"

declared() {
    grep -rnoE --include='*.cs' --exclude-dir={bin,obj} \
        '^ *(public|internal) ((static|sealed|abstract|partial|readonly|ref) )*(class|record struct|record|struct|interface|enum) [A-Za-z_0-9]+' src
}

files() {
    find src server benchmarks tools content -type d \( -name bin -o -name obj \) -prune -o \
        -type f \( -name '*.cs' -o -name '*.xml' -o -name '*.txt' -o -name '*.cfg' \) -print
}

# A line "class file" for each declaration, then every file's words are looked up among them.
declared | awk '{ split($0, at, ":"); print $NF, at[1] }' | sort -u | awk '
    FILENAME == "-" { if (!($1 in file)) order[++count] = $1; file[$1] = file[$1] " " $2 " "; next }
    /^ *\/\// { next } # What only explains a class does not use it.
    {
        words = split($0, word, /[^A-Za-z_0-9]+/)
        for (i = 1; i <= words; i++) {
            name = word[i]
            # An attribute is written without its ending.
            if (!(name in file)) name = name "Attribute"
            if (name in file && !index(file[name], " " FILENAME " ")) named[name]
        }
    }
    END {
        for (i = 1; i <= count; i++) if (!(order[i] in named)) { print order[i], file[order[i]]; unused++ }
        print unused + 0 " of " count " classes are named by nothing else"
    }' - $(files)
